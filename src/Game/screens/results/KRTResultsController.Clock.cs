/*
 * Does the results screen's work for each frame and keeps the puzzle piece countdown to the next
 * midnight. DoUpdate first updates the estimated time, then the text made from it, and then passes
 * the frame on to the special event map and the modular contents.
 */
using System.Text;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// The countdown until the next puzzle piece can be won.
public partial class KRTResultsController
{
    private const float SECONDS_BETWEEN_SYNCS = 10;

    private StringBuilder timeLeftSB = new();
    private string timeLeftLabelString = "";
    private int prevTimeLeftSeconds;
    /// <summary>
    /// The maximum values make the first update sync with the clock: the estimate is still above
    /// zero and the sync interval has long passed.
    /// </summary>
    private float secondsSinceLastTimeSync = float.MaxValue, approxSecondsToRefreshTime = float.MaxValue;

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        UpdateTimeToRefresh(argTimeVals.deltaRealTime);
        UpdatePuzzlePieceTimer();
        UpdateSpecialEventMap(argTimeVals.deltaRealTime);
        // Content must not attach more content from its DoUpdate, because changing the list during
        // this loop throws.
        foreach (IModularContent content in modularContents)
            content.DoUpdate(argTimeVals);
    }

    // Counts down by frame time, and syncs with the clock only at intervals.
    private void UpdateTimeToRefresh(float delta)
    {
        secondsSinceLastTimeSync += delta;
        approxSecondsToRefreshTime -= delta;
        // Once zero is reached this branch is taken on every later frame, so the countdown stays
        // at zero and does not start on the next day.
        if (approxSecondsToRefreshTime <= 0)
        {
            approxSecondsToRefreshTime = 0;
        }
        else if (secondsSinceLastTimeSync > SECONDS_BETWEEN_SYNCS)
        {
            DateTime now = KRTDateTime.Now;
            // The time to the coming midnight: at 22:30 this is 5400 seconds.
            approxSecondsToRefreshTime = (float)(now.Date.AddDays(1) - now).TotalSeconds;
            secondsSinceLastTimeSync = 0;
        }
    }

    private void UpdatePuzzlePieceTimer()
    {
        // The cast drops the fraction, so 59.9 and 59.1 both give 59 and the text is rebuilt only
        // when the whole second changes.
        int seconds = (int)approxSecondsToRefreshTime;
        if (seconds == prevTimeLeftSeconds)
            return;
        prevTimeLeftSeconds = seconds;
        timeLeftSB.Clear().Append(timeLeftLabelString).Append(TIME_COLOR);
        KRTLocalization.AppendTimeStringHours(Math.Max(0, seconds), timeLeftSB);
        foreach (KRTResultsElements element in GetInstancedLayouts)
            element.SetTimeLeftSB(timeLeftSB);
    }

    /// <summary>
    /// Hidden after a daily deal and when a piece can be won right now, as there is nothing to wait
    /// for. On the day of installation it also needs ShouldAwardPuzzleDayOne.
    /// </summary>
    private static bool ShouldShowPuzzlePieceTimer() =>
        KRTGameLogic.instance.currDealBase?.type != KRTDealBase.Type.Daily &&
        KRTUIManager.instance.shouldShowPuzzlePieceTimerOnResultsScreen && KRTGameManagerBase.instance.PuzzleFeaturesEnabled() &&
        KRTPuzzleManager.instance is { ShouldShowPuzzlePieceVisuals: true, HasIncompletePuzzles: true } puzzle &&
        (KRTGameManagerBase.instance.freshInstallDateTime.Date != KRTDateTime.Today || puzzle.ShouldAwardPuzzleDayOne) &&
        !puzzle.CanAwardNewPieceNow();
}
