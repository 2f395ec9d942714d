/*
 * Arranges the cards in two concentric rings that turn against each other. MakeCircles fixes each
 * card's place during Initialize, and DoPerformanceUpdate derives the moving destination from that
 * place and the elapsed time, so errors don't add up. At the end, each card leaves from wherever
 * it then is.
 */
using KRT.Animations;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>A winning animation: two nested rings of cards rotate in opposite directions.</summary>
public sealed class KRTWinningAnimationNestedCircles : KRTWinningAnimationCascade
{
    private const int CIRCLE_COUNT = 2;
    private const float CIRCLE_ROTATION_SPEED = 1, GAP = 5, OUTER_CARD_HEIGHTS = 0.8f, LEAVE_TIME = 0.75f;

    public KRTWinningAnimationNestedCircles(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        (autoAdjustCoordScale, useDestinationZFor2DAnimation) = (false, true);
        // The rings already rotate while the cards fly in.
        performanceDuration += beginDuration;
        // Cleared only after the addition above, which needs the old value.
        beginDuration = 0;
    }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeCircles();
    }

    /// <summary>
    /// The default scale is zero, so the cards start without size at their parent's origin.
    /// </summary>
    protected override void PositionCardsForBeginning()
    {
        foreach (KRTCard card in cards)
            (card.Transform.LocalPosition, card.Transform.LocalScale, card.Transform.LocalRotation) =
                (default, default, Quaternion.Identity);
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            // Relies on MakeCircles adding the outer ring first: of 52 places, 0 to 25 are outer.
            bool isOuter = i < cardDestinations.Count / CIRCLE_COUNT;
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, CIRCLE_ROTATION_SPEED * (isOuter ? elapsed : -elapsed));
            place.destination!.LocalPosition = Vector3.Transform(place.position, turn);
            place.destination.LocalRotation = turn * place.rotation;
        }
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        // The card's own up direction, with half the playfield's diagonal as length: 500 for a
        // playfield of 600 by 800.
        Vector3 outwards = Vector3.Transform(Vector3.UnitY, card.LocalRotation) * playfieldRect.Size.Length() / 2;
        AnimateToPosition(card.LocalPosition, card.LocalPosition + outwards, card, LEAVE_TIME, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut);
    }

    private void MakeCircles()
    {
        cardDestinations = [];
        // Integer division gives both rings the same number of cards; with an odd count, the last
        // card gets no place.
        int perCircle = cards.Count / CIRCLE_COUNT;
        // For a smaller playfield side of 600 and cards 100 high this is 300 + 80 + 5 = 385. A
        // smaller screen side of 800 then limits it to 350.
        float radius = playfieldRect.SmallerDimension() / 2 + cardRect.Height * OUTER_CARD_HEIGHTS + GAP;
        // Keep the outer ring inside a wide screen.
        radius = MathF.Min(radius, (screenRect.SmallerDimension() - cardRect.Height) / 2);
        for (int i = 0; i < perCircle * CIRCLE_COUNT; i++)
        {
            var place = new KRTWinningAnimationCardDestination(cards[i], $"Card{i % perCircle}");
            place.PlaceOnCircle(default, radius - i / perCircle * (cardRect.Height + GAP), 360f * (i % perCircle) / perCircle);
            // A depth of its own for each card keeps overlapping neighbours in a fixed order.
            place.position = place.position with { Z = i };
            cardDestinations.Add(place);
        }
    }
}
