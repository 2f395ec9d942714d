using KRT.Animations;

namespace KRT.Common;

/// <summary>The cards dart about, then vanish into the middle.</summary>
public sealed class KRTWinningAnimationRandomZoomOut(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationPulse(deck, playfieldRect, screenRect, cardRect)
{
    private const KRTTweenerBase.TweenEasing EASING = KRTTweenerBase.TweenEasing.IOSEaseInOut;

    public override int pulseCount => 3;

    public override float pulseDuration => currentPulse < pulseCount ? 2 : 5;

    protected override void DoPulse()
    {
        foreach (KRTCard card in cards)
        {
            bool isLast = currentPulse == pulseCount;
            AnimateCardPosition(card, isLast ? new Vector3(0, 0, card.Transform.LocalPosition.Z) : GetRandomPoint(card), pulseDuration, EASING);
            if (isLast)
                AnimateCardScale(card, Vector3.Zero, pulseDuration, EASING);
        }
    }
}
