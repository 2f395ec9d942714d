/*
 * Opens the goals view and the goals tutorial popup, and adds or removes the badge on the
 * toolbar's goals button. Both views pause the gameplay timer and end in ShowView.
 * UpdateGoalsButtonBadgeIfNeeded derives the badge from the goals manager's state at that moment,
 * so it has to be called again after that state changes.
 */
using KRT.Goals;
using KRT.Localization;

namespace KRT.UI;

// The daily goals' views and toolbar badge.
public abstract partial class KRTUIManager
{
    public KRTGoalsController? goalController { get; set; }

    public virtual void ShowGoalsUI(Action? argOnDone = null, bool argAwardGoalsIfNeeded = false)
    {
        KRTGoalsManager goals = KRTGoalsManager.instance;
        gameManager.PauseGameplayTimer();
        goals.EvaluateGoals();
        // The fourth goal slot decides the layout: premium template with it, standard one without.
        // The property is replaced on each call and holds null if no view was created.
        goalController = InstantiateMultiLayoutUI<KRTGoalsController>(
            goals.fourthSlotEnabled ? templateDefs.premiumGoalsMainMenuPath : templateDefs.goalsMainMenuPath);
        if (goalController is not { } view)
            return;
        view.SetDoneButtonCallback(argOnDone);
        view.shouldAwardGoalsIfNeeded = argAwardGoalsIfNeeded;
        ShowView(view);
    }

    public void ShowGoalsTutorialPopup(Action? argOnDone = null)
    {
        if (InstantiateMultiLayoutUI<KRTGoalsTutorialController>(templateDefs.goalsTutorialPopupPath) is not { } help)
            return;
        gameManager.PauseGameplayTimer();
        help.SetGoalDescription(GetGoalsTutorialGoalDescKey());
        // argOnDone runs after the call that dismisses the popup; without one the button just
        // closes it.
        help.SetOnCloseButtonPressed(() =>
        {
            DismissView(help);
            argOnDone?.Invoke();
        });
        ShowView(help);
    }

    /// <summary>
    /// Badges the goals button while there are new goals to see. If a new-goals toast is queued, the toast adds the badge when it arrives.
    /// </summary>
    public void UpdateGoalsButtonBadgeIfNeeded() => BadgeGoalsButton(
        KRTGoalsManager.instance is { goalAnimationsEnabled: true, hasOldGoals: true, isNewGoalsToastQueued: false });

    /// <summary>
    /// Without a toolbar nothing happens, and the request is not remembered for a later one.
    /// </summary>
    public virtual void BadgeGoalsButton(bool argVisible)
    {
        if (argVisible)
            toolBar?.AttachBadgeToGoalsButton();
        else
            toolBar?.RemoveBadgeFromGoalsButton();
    }

    protected virtual LocString GetGoalsTutorialGoalDescKey() => new(LocKey.KRT.GOAL_INFO_POPUP_EXAMPLE);
}
