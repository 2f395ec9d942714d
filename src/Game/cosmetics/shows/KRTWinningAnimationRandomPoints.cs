/*
 * Gives each card a new random target on each of four pulses and makes the cards disappear during
 * the last.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: the cards move to random points, then shrink or fade away.</summary>
public sealed class KRTWinningAnimationRandomPoints(KRTDeck deck, bool shrinkAtEnd, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationPulse(deck, playfieldRect, screenRect, cardRect)
{
    private const KRTTweenerBase.TweenEasing EASING = KRTTweenerBase.TweenEasing.IOSEaseInOut;

    public override int pulseCount => 4;

    /// <summary>
    /// Three pulses of 2 s and a last one of 1 s.
    /// </summary>
    public override float pulseDuration => currentPulse < pulseCount ? 2 : 1;

    protected override void DoPulse()
    {
        foreach (KRTCard card in cards)
        {
            AnimateCardPosition(card, GetRandomPoint(card), pulseDuration, EASING);
            // An early cancel in the base class jumps straight to the last pulse, so that pulse
            // must hide the cards without relying on earlier ones.
            if (currentPulse < pulseCount)
                continue;
            if (shrinkAtEnd)
                AnimateCardScale(card, Vector3.Zero, pulseDuration, EASING);
            else
                AnimateCardVertexColor(card, Color.White.WithAlpha(0), pulseDuration, EASING);
        }
    }
}
