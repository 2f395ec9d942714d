/*
 * Runs many short pulses that each move only every fourth card, so the swings of the cards
 * overlap. Card 5, for example, enters on pulse 5, drops by random amounts on 9, 13 and 17, and
 * leaves on 21. X is drawn anew for each move, which makes the zigzag.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: one card after another enters at the top edge and zigzags down like a leaf.</summary>
public sealed class KRTWinningAnimationFallZigZag(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationPulse(deck, playfieldRect, screenRect, cardRect)
{
    private const int STAGGER_INTERVAL = 4, PULSE_LAG = 16;
    private const float DELTA_Y_MAX_SCREEN_PERCENT = 0.1f;

    /// <summary>
    /// The last card leaves on pulse cards.Count - 1 + PULSE_LAG and needs STAGGER_INTERVAL more
    /// pulses to get out; for 52 cards that is 67 + 4 = 71.
    /// </summary>
    public override int pulseCount => cards.Count + PULSE_LAG + STAGGER_INTERVAL - 1;

    public override float pulseDuration => 0.125f;

    protected override void PositionCardsForStartSequence()
    {
        foreach (KRTCard card in cards)
            card.Transform.LocalPosition =
                card.Transform.LocalPosition with { X = screenRect.Center.X, Y = screenRect.Top + cardRect.Height / 2 };
    }

    protected override void DoPulse()
    {
        bool isLast = currentPulse == pulseCount;
        int leaving = isLast ? 0 : currentPulse - PULSE_LAG;
        float longest = MathF.Max(screenRect.Width, screenRect.Height) * DELTA_Y_MAX_SCREEN_PERCENT * STAGGER_INTERVAL;
        for (int i = Math.Max(leaving, 0); i <= Math.Min(currentPulse, cards.Count - 1); i++)
        {
            // PULSE_LAG must stay a multiple of STAGGER_INTERVAL, or this test would skip the
            // leaving card. The last pulse ignores the stagger and sends all cards below the edge.
            if (!isLast && i % STAGGER_INTERVAL != currentPulse % STAGGER_INTERVAL)
                continue;
            Vector3 place = cards[i].Transform.LocalPosition;
            place.X = RandomBetween(firstPoint.X, lastPoint.X);
            if (isLast || i == leaving)
                place.Y = screenRect.Y - cardRect.Height / 2;
            else if (i == currentPulse)
                place.Y = lastPoint.Y;
            else
                place.Y -= RandomBetween(0, longest);
            AnimateCardPosition(cards[i], place, STAGGER_INTERVAL * pulseDuration, KRTTweenerBase.TweenEasing.Linear);
        }
    }
}
