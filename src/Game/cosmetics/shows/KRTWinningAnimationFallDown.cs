/*
 * Each pulse gives every card a new target: pulse 1 spreads them at random along the top, the
 * middle pulses lower them, and the last one sends them below the screen. X changes only in pulse
 * 1, so the cards then fall straight.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: the cards gather at the top edge and fall, some faster than others.</summary>
public sealed class KRTWinningAnimationFallDown(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationPulse(deck, playfieldRect, screenRect, cardRect)
{
    private const int FASTEST_FALL = 10;

    public override int pulseCount => 6;

    public override float pulseDuration => 1;

    protected override void DoPulse()
    {
        for (int i = 0; i < cards.Count; i++)
        {
            // The middle steps grow with the index: a draw of 3 lowers card 10 by 2 * 10 * 3 = 60,
            // while card 0 stays up until the last pulse.
            Vector3 place = cards[i].Transform.LocalPosition;
            if (currentPulse == 1)
                place = place with { X = RandomBetween(firstPoint.X, lastPoint.X), Y = lastPoint.Y };
            else if (currentPulse < pulseCount)
                place.Y -= 2 * i * Engine.Random.Next(FASTEST_FALL);
            else
                place.Y = screenRect.Y - cardRect.Height / 2;
            AnimateCardPosition(
                cards[i], place, pulseDuration,
                currentPulse == 1 ? KRTTweenerBase.TweenEasing.IOSEaseInOut : KRTTweenerBase.TweenEasing.Linear);
        }
    }
}
