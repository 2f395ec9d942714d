using System.Globalization;
using System.Text;
using KRT.Common;

namespace KRT.Goals;

public partial class KRTGoalsElements
{
    private Color bonusIncompleteTimerTextColor, goalProgressBarBackgroundColor;

    /// <summary>The view of the fourth goal, which counts for neither the goal progress bar nor the bonus.</summary>
    public KRTGoalView? fourthGoalView { get; private set; }

    /// <summary>The panel's height before it was shrunk to fit the screen; -1 if it never was.</summary>
    public float originalSizeDeltaY { get; set; } = -1;

    public KRTEvent onButtonDoneClicked { get; set; } = new();

    public KRTEvent onInfoButtonClicked { get; set; } = new();

    public KRTEvent<int> onPlayClicked { get; set; } = new();

    public KRTEvent<int> onSkipClicked { get; set; } = new();

    public bool GetDoneButtonInteractable => buttonDone.Interactable;

    public void Init()
    {
        buttonDone.Clicked.Set(onButtonDoneClicked.Trigger);
        if (infoButton is { } info)
            info.Clicked.Set(onInfoButtonClicked.Trigger);
        KRTGoalsManager? goals = KRTGoalsManager.instance;
        bonusIncompleteAmountText.Text = bonusCompleteAmountText.Text =
            (goals?.bonusExperience ?? 0).ToString(CultureInfo.InvariantCulture);
        bonusIncompleteTimerTextColor = textCountdownTimer.Color;
        goalProgressBarBackgroundColor = goalProgressBarBackground.Color;
        foreach (KRTGoalView card in goalViews)
        {
            card.onPlayClicked += c => onPlayClicked.Trigger(c.goalIndex);
            card.onSkipClicked += c => onSkipClicked.Trigger(c.goalIndex);
        }
        if (goals?.ShouldShowFourthSlotGoal() == true && goalViews.Length > 0)
        {
            fourthGoalView = goalViews[^1];
            fourthGoalView.Object.Active = true;
            fourthGoalView.SetPlayButtonVisible(true);
        }
        Refresh();
    }

    /// <summary>Shows the current goals, or the old goals while the player has not yet seen their final state.</summary>
    public void Refresh()
    {
        if (!KRTGoalsManager.IsGoalsEnabled)
            return;
        KRTGoalsManager goals = KRTGoalsManager.instance;
        bool showOld = goals.hasOldGoals, allChecked = true;
        for (int i = 0; i < goalViews.Length; i++)
        {
            KRTGoalView card = goalViews[i];
            if ((showOld ? goals.GetOldGoalAtIndex(card.goalIndex) : goals.GetActiveGoalAtIndex(card.goalIndex)) is not { } goal)
                continue;
            card.LoadModelImmediate(goal);
            if (card == fourthGoalView)
                continue;
            bool isChecked = goal.currentGoalState == KRTGoal.GoalState.AwardedAndSeen;
            SetGoalChecked(i, isChecked, animated: false);
            allChecked &= isChecked;
        }
        SetBonusAchieved(achieved: allChecked, animated: false, null);
    }

    public KRTGoalView? GetGoalViewAtIndex(int index) => index >= 0 && index < goalViews.Length ? goalViews[index] : null;

    public void SetTimeLeftSB(StringBuilder text)
    {
        Span<char> letters = stackalloc char[Math.Min(text.Length, 128)];
        text.CopyTo(0, letters, letters.Length);
        textCountdownTimer.Set(letters);
    }

    public void SetAllButtonsInteractable(bool interactable)
    {
        SetDoneButtonInteractable(interactable);
        SetViewButtonsInteractable(interactable);
        SetInfoButtonInteractable(interactable);
        goalScrollRect.Y = interactable;
    }

    public void SetDoneButtonInteractable(bool interactable) => buttonDone.Interactable = interactable;

    public void SetInfoButtonInteractable(bool interactable)
    {
        if (infoButton is { } info)
            info.Interactable = interactable;
    }

    public void SetViewButtonsInteractable(bool interactable) =>
        Array.ForEach(goalViews, card => card.SetButtonsInteractable(interactable));

    public void SetViewPlayButtonsInteractable(bool interactable) =>
        Array.ForEach(goalViews, card => card.SetPlayButtonInteractable(interactable));

    public void SetViewSkipButtonsInteractable(bool interactable) =>
        Array.ForEach(goalViews, card => card.SetSkipButtonInteractable(interactable));

    public void SetSkipButtonsVisible(bool visible) => Array.ForEach(goalViews, card => card.SetSkipButtonVisible(visible));

    public void SetPlayButtonsVisible(bool visible) => Array.ForEach(goalViews, card => card.SetPlayButtonVisible(visible));

    public void SetTextSpriteAssetForDescText(Func<string, Sprite?> sprites) =>
        Array.ForEach(goalViews, card => card.SetTextSpriteAssetForDescText(sprites));

    public void AnimateFlipToGoal(int slot, KRTGoal? newGoal, Action? onComplete)
    {
        if (GetGoalViewAtIndex(slot) is { } card)
            card.AnimateModelToNew(newGoal, onComplete);
        else
            onComplete?.Invoke();
    }
}
