/*
 * Starts, pauses and adjusts the gameplay timer, and tells the player when no move is left.
 * ScheduleOutOfMovesCheck leads to CheckOutOfMoves, at once or after a delay; if IsOutOfMoves
 * holds, OnOutOfMoves waits outOfMovesDelay seconds before AttemptToShowOutOfMovesMessage tests
 * the conditions again and shows something. Both waits share one timer field, so only one of them
 * is pending at a time and a single cancel call stops either.
 */
using KRT.Audio;
using KRT.Localization;
using KRT.Timer;
using KRT.UI;
using KRT.WeeklyEvents;

namespace KRT.Common;

// The gameplay timer and the out-of-moves check.
public abstract partial class KRTGameLogic
{
    /// <summary>
    /// Holds first the delayed check and later the delayed message.
    /// </summary>
    private KRTTimerBase? outOfMovesCheckTimer;

    /// <summary>Seconds between detecting that no move is left and showing the out-of-moves message.</summary>
    public float outOfMovesDelay { get; set; } = 5;

    /// <summary>Starts or resumes the gameplay timer. Every player action on the table calls it.</summary>
    public virtual void StartGameplayTimerIfNeeded() => logicStateBase.gameplayTimer.Start();

    public virtual void PauseGameplayTimerIfNeeded()
    {
        KRTCountupTimer clock = logicStateBase.gameplayTimer;
        // Only a running timer is paused; one in another state is left untouched.
        if (clock.currentState == KRTTimerBase.States.Running)
            clock.Pause();
    }

    /// <summary>After a pause, rounds the gameplay timer up to a full second and advances the game time by the same amount.</summary>
    public virtual void AdjustGameplayTimerForResumedFocus()
    {
        KRTCountupTimer clock = logicStateBase.gameplayTimer;
        if (presenter.willAnyViewBeShowing || clock.time <= 0)
            return;
        // At 12.3 seconds this gives 0.7, so the timer moves to 13 and DoUpdate receives the same
        // 0.7. A timer already on a full second adds 0.
        float added = MathF.Ceiling(clock.time) - clock.time;
        clock.SetTime(clock.time + added);
        DoUpdate(new KRTTimeVals(added, 0));
    }

    /// <summary>Schedules the out-of-moves check, replacing any pending one.</summary>
    public void ScheduleOutOfMovesCheck(float delay)
    {
        CancelOutOfMovesCheckTimer();
        // A delay of zero or less runs the check synchronously, before this method returns.
        if (delay <= 0)
            CheckOutOfMoves();
        else
            outOfMovesCheckTimer = KRTTimerManager.instance.StartCountupTimer(delay, _ => CheckOutOfMoves());
    }

    public void CancelOutOfMovesCheckTimer() => StopTimer(ref outOfMovesCheckTimer);

    public void CheckOutOfMoves()
    {
        if (IsOutOfMoves())
            OnOutOfMoves();
    }

    public abstract bool IsOutOfMoves();

    public virtual void OnOutOfMoves()
    {
        CancelOutOfMovesCheckTimer();
        outOfMovesCheckTimer = KRTTimerManager.instance.StartCountupTimer(outOfMovesDelay, _ => AttemptToShowOutOfMovesMessage());
    }

    /// <summary>Shows the out-of-moves message or offers the deal's solution. Returns false if neither is due.</summary>
    public virtual bool AttemptToShowOutOfMovesMessage()
    {
        // ShouldShowOutOfMovesMessage rejects a null deal, which the null-forgiving access to
        // currDealBase below relies on. An override has to keep that check.
        if (!presenter.hasWindow || !ShouldShowOutOfMovesMessage())
            return false;
        bool solutionOffered = currDealBase!.CanViewShowMeHowToWin() &&
            KRTDailyChallengesManager.instance.stuckPrompt.AttemptToShow(KRTDailyChallengeStuckPrompt.Trigger.LostDealOnOstrel);
        if (!solutionOffered)
            ShowOutOfMovesMessage();
        // True also when the solution prompt took the place of the message.
        return true;
    }

    /// <summary>
    /// Tests IsOutOfMoves again because the state of the table may have changed during the delay. A
    /// null deal fails the type pattern and gives false.
    /// </summary>
    public virtual bool ShouldShowOutOfMovesMessage() =>
        userSettings.outOfMovesDetectionEnabled &&
        currDealBase is { type: not (KRTDealBase.Type.Daily or KRTDealBase.Type.Multi) } &&
        !presenter.willAnyViewBeShowing && IsOutOfMoves();

    public virtual void ShowOutOfMovesMessage() => ShowOutOfMovesMessageWithGameOverYesAction(null);

    public void ShowOutOfMovesMessageWithGameOverYesAction(Action? yes)
    {
        CancelOutOfMovesCheckTimer();
        KRTCoreAudioHooks.instance.windowInSound.PlayNullCheck();
        uiManager.ShowMessageBox(CreateOutOfMovesMessage(yes));
        LogEvent(AnalyticsServices.FlurryAndTD, "NoMoreMovesPrompt");
    }

    public KRTMessageBoxController CreateOutOfMovesMessage(Action? yes)
    {
        const string weeklyPopup = "EventObjectiveTryAgain_NoMoreMove";
        KRTUIManager ui = uiManager;
        bool isWeekly = IsWeeklyEventDeal(currDealBase);
        // The yes action is used only by the ordinary box, where null means DealNextGame. The
        // weekly popup is built without it.
        KRTMessageBoxController box = isWeekly
            ? ui.CreateWeeklyEventSoftFailPopup(weeklyPopup)
            : ui.CreateMessageBox()
                .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_ReplayWinningDeal_")
                .SetTitle(KRTLocalization.Get(LocKey.KRT.GAME_OVER_TITLE))
                .SetMainText(KRTLocalization.Get(LocKey.KRT.GAME_OVER_MAIN_TEXT))
                .SetButton1(KRTLocalization.Get(LocKey.KRT.GAME_OVER_NO), null, KRTMessageBoxController.ButtonColor.Grey)
                .SetButton2(KRTLocalization.Get(LocKey.KRT.GAME_OVER_YES), yes ?? DealNextGame, KRTMessageBoxController.ButtonColor.Blue);
        if (!CanUserDisableOutOfMovesDetection())
            return box;
        return box
            .SetCheckBox(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_IN_GAME_REMINDER_OPT_OUT), isChecked: false)
            .SetOnDismissedAction(() =>
            {
                // The setting changes only on dismissal with the box ticked, so ticking and then
                // unticking it has no effect.
                if (!box.IsChecked)
                    return;
                userSettings.outOfMovesDetectionEnabled = false;
                if (isWeekly)
                    KRTAnalyticsManager.instance.FirePopupClickedEvent(weeklyPopup, "TryAgainDoNotShowAgain");
            });
    }

    public virtual bool CanUserDisableOutOfMovesDetection() => false;

    /// <summary>Whether the play button should glow because nothing else is left to do.</summary>
    public virtual bool ShouldGlowPlayButton() => false;

    /// <summary>
    /// A null deal gives false, because the null-conditional type never equals WeeklyEvent.
    /// </summary>
    protected internal static bool IsWeeklyEventDeal(KRTDealBase? deal) =>
        deal?.type == KRTDealBase.Type.WeeklyEvent && KRTWeeklyEventsManager.IsFeatureAvailable;
}
