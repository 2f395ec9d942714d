/*
 * Lays out up to 52 cards as four fans of 13 and widens the fans during the performance. MakeFans
 * replaces the inherited destinations once the base setup is done. DoPerformanceUpdate recomputes
 * each place from the elapsed time with the same GetCenter and GetAngle, so no error builds up
 * between frames.
 */
namespace KRT.Common;

/// <summary>A winning animation: a fan of cards opens in each corner.</summary>
public sealed class KRTWinningAnimationFans : KRTWinningAnimationCascade
{
    private const int FAN_COUNT = 4, FAN_CARD_COUNT = 13;
    private const float HALF_CIRCLE = 180, OPENING = 60;

    public KRTWinningAnimationFans(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => (autoAdjustCoordScale, useDestinationZFor2DAnimation) = (false, true);

    public override bool centerOnRectParameters { get => false; set { } }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeFans();
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        // Grows from 180 to 240 degrees, so the outer cards swing from 90 to 120 degrees on either
        // side while the middle card stays put.
        float spread = HALF_CIRCLE + OPENING * elapsed / performanceDuration;
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination.PlaceOnCircle(
                GetCenter(i), cardRect.Height / 2, GetAngle(i, spread), out Vector3 position, out Quaternion rotation);
            // Z is carried over because MakeFans stores the stacking order of the overlapping
            // cards in it.
            Transform node = cardDestinations[i].destination!;
            (node.LocalPosition, node.LocalRotation) = (position with { Z = node.LocalPosition.Z }, rotation);
        }
    }

    private Vector2 GetCenter(int card)
    {
        int fan = card / FAN_CARD_COUNT;
        // The circle's radius is half a card height and an outward-pointing card reaches another
        // half beyond it, so one full height keeps the fan inside the edge.
        float inset = cardRect.Height;
        return new Vector2(
            fan % 2 == 1 ? playfieldRect.X + inset : playfieldRect.Right - inset,
            fan < 2 ? playfieldRect.Y + inset : playfieldRect.Top - inset);
    }

    /// <summary>
    /// Spreads the 13 cards evenly around zero: at 180 degrees card 0 gets -90, card 6 gets 0 and
    /// card 12 gets 90.
    /// </summary>
    private static float GetAngle(int card, float spread) => spread * (card % FAN_CARD_COUNT) / (FAN_CARD_COUNT - 1) - spread / 2;

    private void MakeFans()
    {
        cardDestinations = [];
        for (int i = 0; i < Math.Min(cards.Count, FAN_COUNT * FAN_CARD_COUNT); i++)
        {
            var place = new KRTWinningAnimationCardDestination(cards[i], $"Fan{i / FAN_CARD_COUNT}Card{i % FAN_CARD_COUNT}");
            place.PlaceOnCircle(GetCenter(i), cardRect.Height / 2, GetAngle(i, HALF_CIRCLE));
            place.position = place.position with { Z = i };
            cardDestinations.Add(place);
        }
    }
}
