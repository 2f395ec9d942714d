/*
 * Pressing the button starts a countdown, UpdateUndoButton runs it down every frame and calls
 * PerformUndo each time it expires, and releasing the button ends it. Single undos reach
 * CheckHoldUndoMessage through PerformUndo and are counted there until the prompt is due.
 */
using KRT.Localization;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

// Hold-to-undo, which repeats faster the longer the undo button is held, and the prompt that teaches it.
public abstract partial class KRTGameLogic
{
    /// <summary>
    /// Negative, because 0 is the held time at the moment of the press.
    /// </summary>
    private const float NOT_HELD = -1;

    private float holdUndoTimeUntilNextTrigger, holdUndoTotalTime = NOT_HELD;
    private int numIndividualUndosPerformInRow, numHoldUndoPromptsShown;
    private KRTCountdownTimer? stopUndoCountdownTimer;

    /// <summary>Whether the prompt was shown, or the player used hold-to-undo, since the program started or the day began.</summary>
    private bool holdUndoPromptedThisSession;

    public KRTHoldUndoBehavior? holdUndoBehavior { get; set; }

    /// <summary>
    /// Stays true for a short time after the release, until the countdown timer clears it.
    /// </summary>
    public bool isPerformingHoldUndo { get; private set; }

    public bool IsPerformingChainUndo() => isPerformingHoldUndo;

    public virtual void PerformUndo() => CheckHoldUndoMessage();

    public virtual void CheckHoldUndoMessage()
    {
        if (isPerformingHoldUndo || holdUndoPromptedThisSession || IsPlayingMultiplayerMatch || !CanShowHoldUndoPrompt())
            return;
        numIndividualUndosPerformInRow++;
        // With a threshold of 5, the sixth undo brings the prompt. The behavior cannot be null
        // here, as CanShowHoldUndoPrompt has checked it.
        if (numIndividualUndosPerformInRow <= holdUndoBehavior!.individualUndoThreshold)
            return;
        MarkHoldUndoKnown();
        presenter.ShowMessageBox(box => box
            .SetTitle(KRTLocalization.Get(LocKey.KRT.HOLD_UNDO_MESSAGE_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.HOLD_UNDO_MESSAGE_DESC))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false)
            .SetCancelable(false));
    }

    /// <summary>Called when the undo button is pressed.</summary>
    public void StartHoldUndoBehavior()
    {
        if (holdUndoBehavior is not { } behavior || isPerformingHoldUndo)
            return;
        holdUndoTimeUntilNextTrigger = behavior.GetTimeUntilNextTrigger(0);
        holdUndoTotalTime = 0;
    }

    /// <summary>Called when the undo button is released. The tap that follows the release must not undo once more.</summary>
    public void StopHoldUndoBehavior()
    {
        holdUndoTotalTime = NOT_HELD;
        if (!isPerformingHoldUndo)
            return;
        // An older timer left running would clear the flag too early.
        StopTimer(ref stopUndoCountdownTimer);
        stopUndoCountdownTimer = KRTTimerManager.instance.StartCountdownTimer(
            holdUndoBehavior?.timeInSecUntilNextUndoClick ?? 0, _ => isPerformingHoldUndo = false);
    }

    public virtual void UpdateUndoButton(KRTTimeVals timeVals)
    {
        // While cards cannot be touched the countdown stands still, and it goes on afterwards if
        // the button is still held.
        if (holdUndoTotalTime < 0 || holdUndoBehavior is not { } behavior || !CanCardsBeTouchedRightNow())
            return;
        holdUndoTotalTime += timeVals.deltaRealTime;
        holdUndoTimeUntilNextTrigger -= timeVals.deltaRealTime;
        if (holdUndoTimeUntilNextTrigger >= 0)
            return;
        // Set before PerformUndo, so that repeated undos are not counted as single ones.
        isPerformingHoldUndo = true;
        if (!holdUndoPromptedThisSession && CanShowHoldUndoPrompt())
            MarkHoldUndoKnown();
        // Time overrun is dropped, so a long frame causes one undo, not several.
        holdUndoTimeUntilNextTrigger = behavior.GetTimeUntilNextTrigger(holdUndoTotalTime);
        PerformUndo();
    }

    private bool CanShowHoldUndoPrompt() => holdUndoBehavior is { } behavior && numHoldUndoPromptsShown < behavior.numPromptsToUser;

    /// <summary>
    /// Using the feature counts towards numPromptsToUser just like seeing the prompt.
    /// </summary>
    private void MarkHoldUndoKnown()
    {
        holdUndoPromptedThisSession = true;
        numHoldUndoPromptsShown++;
    }
}
