/*
 * Runs the life of the goals view and connects its layouts to the goals manager. Init subscribes
 * to the buttons of the layouts; ViewWillBeShown then locks them and queues the opening, which
 * ViewWasShown starts. DoUpdate drives the countdown, the sequence queue and the failsafe each
 * frame. ViewWillBeDismissed cancels whatever is still queued and settles the unpaid awards, so
 * leaving early costs the player nothing but the animation.
 */
using System.Text;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>
/// The goals view: today's goals, their rewards and the time left. After a win it plays the awards of the completed goals.
/// </summary>
public partial class KRTGoalsController : KRTMultiLayoutUI<KRTGoalsElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private const string LONGEST_TIME = "000:00:00", WARNING_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Warning_",
        SKIP_IMAGE = "Message Box Images/img_messagebox_skip";
    private const float SECONDS_BETWEEN_TIME_SYNCS = 10;

    private Action? delOnDoneButtonPressed;
    /// <summary>
    /// Starts below the clamped minimum of 0, so the first update always writes the label.
    /// </summary>
    private int prevTimeLeftSeconds = -1;
    private StringBuilder timeLeftSB = null!;
    private string timeLeftLabelString = "";

    // The time left is counted down each frame and synchronized with the clock only occasionally.
    private float secondsSinceLastTimeSync = float.MaxValue, approxSecondsToRefreshTime = float.MaxValue;

    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;

    /// <summary>Called when the view closes to deal a game for a goal.</summary>
    public Action? onCloseToDealGoalGame { get; set; }

    /// <summary>Whether the view plays the award animations of awarded goals.</summary>
    public bool shouldAwardGoalsIfNeeded { get; set; }

    KRTBackgroundDimmer? KRTIDimmableView.dimmer => dimmer;

    bool KRTIDimmableView.onlyDimTablet => onlyDimTablet;

    private static KRTGoalsManager goals => KRTGoalsManager.instance;

    private static KRTUIManager ui => KRTUIManager.instance;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(element =>
        {
            element.Init();
            element.onButtonDoneClicked += HandleDoneButtonClicked;
            element.onPlayClicked += HandlePlayButtonClicked;
            element.onSkipClicked += HandleSkipButtonClicked;
            element.onInfoButtonClicked += HandleInfoButtonClicked;
        });
        timeLeftLabelString = KRTLocalization.Get(LocKey.KRT.TIME_LEFT) + " ";
        // Sized for the prefix plus the 9 characters of the longest time, so the reused builder
        // need not grow for such a text.
        timeLeftSB = new StringBuilder(timeLeftLabelString.Length + LONGEST_TIME.Length);
    }

    public void SetDoneButtonCallback(Action? argCallback) => delOnDoneButtonPressed = argCallback;

    public virtual void ViewWillBeShown()
    {
        ui.DismissToastsOfType(KRTToastManager.ToastType.NewGoals);
        ui.DismissToastsOfType(KRTToastManager.ToastType.GoalProgress);
        FitPopupOnScreenIfNeeded();
        // The buttons stay locked until the queue completes or the failsafe fires.
        SetButtonsInteractable(false);
        QueueOpening();
        goals.onNewGoalsReady += OnNewGoalsReady;
    }

    public virtual void ViewWasShown() => sequencesQueue.BeginSequences(OnSequencesComplete, null, null);

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        secondsSinceLastTimeSync += argTimeVals.deltaRealTime;
        approxSecondsToRefreshTime -= argTimeVals.deltaRealTime;
        // An expired countdown also reads the clock, so the label picks up the next refresh time
        // without waiting for the interval. Until that time moves on, this repeats each frame.
        if (secondsSinceLastTimeSync > SECONDS_BETWEEN_TIME_SYNCS || approxSecondsToRefreshTime <= 0)
        {
            approxSecondsToRefreshTime = (float)(goals.nextGoalRefreshTime - KRTDateTime.Now).TotalSeconds;
            secondsSinceLastTimeSync = 0;
        }
        UpdateTimeLeftLabel(force: false);
        // The queue gets its time from here, so its steps depend on this view being updated.
        sequencesQueue.DoUpdate(argTimeVals);
        UpdateFailsafe(argTimeVals.deltaGameTime);
    }

    public virtual void ViewWillBeDismissed()
    {
        goals.onNewGoalsReady -= OnNewGoalsReady;
        sequencesQueue.CancelAllSequences(performComplete: false);
        // Awards whose payment step was cancelled are settled here together. A view that doesn't
        // play awards leaves them alone.
        if (shouldAwardGoalsIfNeeded)
            goals.SettleAllAwards();
        // The step that would have hidden the progression bar was just cancelled.
        if (awardSequenceRunning)
            ui.HideProgressionUI(null);
        awardSequenceRunning = false;
        SetButtonsInteractable(false);
        ui.UpdateGoalsButtonBadgeIfNeeded();
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>
    /// Returns true even if the Done button is disabled, so a back press is consumed and can't
    /// close the view during a locked sequence.
    /// </summary>
    public virtual bool HandleBackButtonPressed()
    {
        if (currentlyDisplayedElement.GetDoneButtonInteractable)
            HandleDoneButtonClicked();
        return true;
    }

    public virtual void HandleDoneButtonClicked()
    {
        // The failsafe lets the player leave a long award sequence before its level-up has been shown.
        KRTLevelUpSequence? levelUp = sequencesQueue.GetSequenceOfType<KRTLevelUpSequence>();
        ui.DismissView(this);
        if (levelUp is null)
            delOnDoneButtonPressed?.Invoke();
        else
            levelUp.StartSequence(delOnDoneButtonPressed);
    }

    public void HandleInfoButtonClicked() => ui.ShowGoalsTutorialPopup();

    public void SetButtonsInteractable(bool enabled) => ForEachLayout(e => e.SetAllButtonsInteractable(enabled));

    public void SetSkipButtonsVisible(bool visible) => ForEachLayout(e => e.SetSkipButtonsVisible(visible));

    public void SetPlayButtonsVisible(bool visible) => ForEachLayout(e => e.SetPlayButtonsVisible(visible));

    public void SetTextSpriteAssetForDescText(Func<string, Sprite?> sprites) =>
        ForEachLayout(e => e.SetTextSpriteAssetForDescText(sprites));

    /// <summary>Shrinks the panel to the screen's height if it is taller.</summary>
    public void FitPopupOnScreenIfNeeded()
    {
        KRTGoalsElements element = currentlyDisplayedElement;
        if (element.presentationTarget is not RectTransform panel)
            return;
        // A stored size above 0 means the panel was shrunk before. It is restored first so that
        // the measurement below uses the full height and the panel can grow back on a taller
        // screen.
        if (element.originalSizeDeltaY > 0)
            panel.SizeDelta = panel.SizeDelta with { Y = element.originalSizeDeltaY };
        Layout.Update();
        if (panel.Height <= Rect.Height)
            return;
        // For a panel whose SizeDelta.Y equals its height of 900, a screen of 700 stores 900 and
        // sets 700. On a later screen of 1000, 900 is restored and fits, so the method stops
        // above.
        element.originalSizeDeltaY = panel.SizeDelta.Y;
        panel.SizeDelta = panel.SizeDelta with { Y = Rect.Height };
    }

    private void UpdateTimeLeftLabel(bool force)
    {
        // Fractions are cut off and negative values become 0, so 59.9 shows as 59 and an overdue
        // refresh as 0. The comparison below limits rewriting to changes of the whole second.
        int seconds = Math.Max(0, (int)approxSecondsToRefreshTime);
        if (seconds == prevTimeLeftSeconds && !force)
            return;
        prevTimeLeftSeconds = seconds;
        timeLeftSB.Clear().Append(timeLeftLabelString);
        KRTLocalization.AppendTimeStringHours(seconds, timeLeftSB);
        // The layouts are handed the same builder, whose content is overwritten by the next
        // update.
        foreach (KRTGoalsElements element in GetInstancedLayouts)
            element.SetTimeLeftSB(timeLeftSB);
    }
}
