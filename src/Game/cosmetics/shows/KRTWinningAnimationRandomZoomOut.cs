/*
 * Scatters the cards on two pulses, then gathers and shrinks them on the third, which is also what
 * an early cancel plays.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: the cards move to random points, then shrink into the centre.</summary>
public sealed class KRTWinningAnimationRandomZoomOut(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationPulse(deck, playfieldRect, screenRect, cardRect)
{
    private const KRTTweenerBase.TweenEasing EASING = KRTTweenerBase.TweenEasing.IOSEaseInOut;

    public override int pulseCount => 3;

    /// <summary>
    /// Two pulses of 2 s, then 5 s for the zoom.
    /// </summary>
    public override float pulseDuration => currentPulse < pulseCount ? 2 : 5;

    protected override void DoPulse()
    {
        foreach (KRTCard card in cards)
        {
            bool isLast = currentPulse == pulseCount;
            // The centre is the local origin; each card keeps its own Z, so the stacking order
            // survives the gathering.
            Vector3 to = isLast ? new Vector3(0, 0, card.Transform.LocalPosition.Z) : GetRandomPoint(card);
            AnimateCardPosition(card, to, pulseDuration, EASING);
            if (isLast)
                AnimateCardScale(card, Vector3.Zero, pulseDuration, EASING);
        }
    }
}
