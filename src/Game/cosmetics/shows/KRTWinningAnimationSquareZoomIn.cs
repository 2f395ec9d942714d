using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: the cards stack up in the centre, then burst out to a rectangle around the screen.</summary>
public sealed class KRTWinningAnimationSquareZoomIn : KRTWinningAnimationPulse
{
    private const float CARD_INTRO_TWEEN_DURATION = 1, BASE_PULSE_DURATION = 0.025f, FINAL_PULSE_DURATION = 4;
    private const KRTTweenerBase.TweenEasing EASING = KRTTweenerBase.TweenEasing.IOSEaseInOut;

    public KRTWinningAnimationSquareZoomIn(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => fastForwardTweenersOnCancel = true;

    public override int pulseCount => cards.Count + 1;

    public override float pulseDuration =>
        currentPulse >= pulseCount ? FINAL_PULSE_DURATION * pace
        : currentPulse == pulseCount - 1 ? CARD_INTRO_TWEEN_DURATION * pace + BASE_PULSE_DURATION
        : BASE_PULSE_DURATION;

    private bool isShortened => HasTimeLimit() && timeLimit < GetDuration();

    private float pace => isShortened ? 1 - (GetDuration() - timeLimit) / (CARD_INTRO_TWEEN_DURATION + FINAL_PULSE_DURATION) : 1;

    public override float GetDuration() => pulseCount * BASE_PULSE_DURATION + CARD_INTRO_TWEEN_DURATION + FINAL_PULSE_DURATION;

    public override float GetCancelDuration() => isShortened ? 0 : FINAL_PULSE_DURATION;

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        for (int i = 0; isRunning && !immediate && i < cards.Count; i++)
            cards[i].Transform.LocalPosition = new Vector3(0, 0, cards.Count - i);
        base.CancelSequence(performCallback, immediate);
    }

    protected override void DoPulse()
    {
        if (currentPulse < pulseCount)
        {
            AnimateCardPosition(
                cards[currentPulse - 1], new Vector3(0, 0, pulseCount - currentPulse), CARD_INTRO_TWEEN_DURATION * pace, EASING);
            return;
        }
        Vector2 min = screenRect.Min - cardRect.Size / 2, max = screenRect.Max + cardRect.Size / 2;
        int side = cards.Count / 4;
        Vector2 step = (max - min) / side;
        for (int i = 0; i < cards.Count; i++)
        {
            // Clockwise from the upper left corner.
            Vector2 place = i < side ? new(min.X + step.X * i, max.Y)
                : i < 2 * side ? new(max.X, max.Y - step.Y * (i - side))
                : i < 3 * side ? new(max.X - step.X * (i - 2 * side), min.Y)
                : new(min.X, min.Y + step.Y * (i - 3 * side));
            AnimateCardPosition(cards[i], new Vector3(place, cards[i].Transform.LocalPosition.Z), pulseDuration, EASING, fastForward: true);
        }
    }
}
