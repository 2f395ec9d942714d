/*
 * Takes the place of a card show: it hides the deck's cards and completes when a countdown of the
 * given seconds runs out.
 */
using KRT.Timer;

namespace KRT.Common;

/// <summary>Keeps the time of a card show without one.</summary>
public sealed class KRTWinningAnimationEmpty(KRTDeck? deck, float seconds) : KRTWinningAnimationBase
{
    private KRTCountdownTimer? _timer;

    public override void Initialize(IReadOnlyList<KRTCardStack>? foundations, KRTDeck? deck, Rect playfield, Rect screen, Rect card) { }

    public override void StartSequence(Action onCompleted)
    {
        deck?.SetCardsVisiblity(false);
        _timer = KRTTimerManager.instance?.StartCountdownTimer(seconds, _ => onCompleted());
    }

    /// <summary>
    /// Only stops the countdown, whatever runCallback says; before StartSequence there is nothing
    /// to stop.
    /// </summary>
    public override void CancelSequence(bool runCallback, bool immediately) => _timer?.Stop();

    public override float GetDuration() => seconds;
}
