/*
 * Holds the banner still for the length of its default clip on a timer instead of playing the
 * clip, then finishes through the base class's OnAnimationComplete.
 */
using KRT.Timer;

namespace KRT.Common;

/// <summary>The winning sequence for a static victory banner, used with reduced animations.</summary>
public sealed class KRTReducedVictoryAnimationSequence(
    KRTVictoryAnimation victoryUI, string headerText, string subheaderText, bool gotNewRecord,
    KRTIntTuple standardFontSize, KRTIntTuple smallFontSize)
    : KRTVictoryAnimationSequence(victoryUI, headerText, subheaderText, gotNewRecord, standardFontSize, smallFontSize)
{
    private KRTCountdownTimer? countdownTimer;

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        // Stopped first, because a timer still running would call Complete after the cancel.
        countdownTimer?.Stop();
        countdownTimer = null;
        base.CancelSequence(performCallback, immediate);
    }

    protected override void ShowVictoryUI()
    {
        victoryUI.ShowForReducedAnimations();
        base.ShowVictoryUI();
    }

    /// <summary>
    /// Without a default clip the duration is 0.
    /// </summary>
    protected override void StartAnimation() =>
        countdownTimer = KRTTimerManager.instance.StartCountdownTimer(GetDuration(), _ => OnAnimationComplete());
}
