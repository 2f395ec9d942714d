/*
 * Builds 15 card triangles in five rows, deals the cards onto them from the bottom up and then
 * spins the house. MakeHouseOfCards replaces the inherited destinations, and their order is the
 * order of dealing. The base class runs the phases, but it sets its own root angles and spin
 * speeds on the way, so the overrides here call it first and then put their own values in place.
 */
namespace KRT.Common;

/// <summary>A winning animation: a five-storey house of cards on a rotating base.</summary>
public sealed class KRTWinningAnimationHouseOfCards : KRTWinningAnimationModel3D
{
    private const int BIG_TRIANGLE_SIZE = 5;
    private const float OVERRIDE_SPIN_SPEED = 45, FORWARD_TILT = -22.5f, ROOT_3 = 1.7320508f, HALF_TURNS = 540;

    public KRTWinningAnimationHouseOfCards(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, null, playfieldRect, screenRect, cardRect)
    {
        // Only the split changes, not the sum: 2 + 7 seconds become 3 for dealing and 6 for the
        // performance.
        float time = beginDuration + performanceDuration;
        beginDuration = time / 3;
        performanceDuration = time - beginDuration;
        (beginType, performanceType) = (BeginType.DEAL, PerformanceType.SPIN);
    }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeHouseOfCards();
    }

    protected override void BeginAnimation()
    {
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            float turn = i == cardDestinations.Count - 1 ? 2 * HALF_TURNS : HALF_TURNS;
            // Cards start one playfield height above their places and turned, so that dealing lets
            // them come down from there.
            place.card.Transform.Position = place.destination!.Position + Vector3.UnitY * playfieldRect.Height;
            place.card.Transform.LocalRotation = Transform.FromAngles(new Vector3(turn, 0, turn));
            place.card.ResetScaleToNormal();
        }
        base.BeginAnimation();
        // This has to follow the base call, which turns the root by 90 degrees and sets the slower
        // spin for dealing.
        nodeHierarchy!.Transform.LocalAngles = new Vector3(FORWARD_TILT, 0, 0);
        ResetSpinSpeeds(OVERRIDE_SPIN_SPEED);
    }

    protected override void DoPerformanceAnimation()
    {
        base.DoPerformanceAnimation();
        // The base call has just chosen the slow spin for SPIN, so the speed is replaced
        // afterwards.
        performanceSpinSpeed = OVERRIDE_SPIN_SPEED;
    }

    // The root node is tilted towards the viewer, so the container inside it spins instead.
    protected override void ApplySpinSpeed(KRTTimeVals timeVals) => Spin(containerObject, timeVals);

    private void MakeHouseOfCards()
    {
        SortCardsBySuit();
        cards.Reverse();
        cardDestinations = [];
        // Each triangle is equilateral with a card's height as its side, which gives the height of
        // a row and the 30 degree lean of the side cards.
        float side = cardRect.Height, height = side * ROOT_3 / 2;
        // The rows are built from the bottom, but the first cards of the list belong at the top, so the list is used from its end.
        int first = BIG_TRIANGLE_SIZE * (BIG_TRIANGLE_SIZE + 1) / 2 * 3;
        for (int row = 0; row < BIG_TRIANGLE_SIZE; row++)
        {
            int triangles = BIG_TRIANGLE_SIZE - row;
            // Starting from 45, the rows begin at cards 30, 18, 9, 3 and 0. The house thus needs
            // at least 45 cards, and any others get no place.
            first -= 3 * triangles;
            // The subtracted term is a third of the whole house's height, which puts the big
            // triangle's centroid at Y = 0.
            float y = height * row - BIG_TRIANGLE_SIZE / 2f * side * ROOT_3 / 3;
            for (int column = 0; column < triangles; column++)
            {
                // Each row is shifted by half a side, so its triangles stand centred over the gaps
                // of the row below.
                float x = side * (row / 2f - BIG_TRIANGLE_SIZE / 2f + column);
                int card = first + 3 * column;
                Add(card + 2, "Bottom", x + side / 2, y, new Vector3(90, 0, -90));
                Add(card, "Left", x + side / 4, y + height / 2, new Vector3(30, 90, 0));
                Add(card + 1, "Right", x + side * 3 / 4, y + height / 2, new Vector3(30, -90, 0));

                void Add(int index, string part, float x, float y, Vector3 angles) => cardDestinations.Add(
                    new(cards[index], $"Row{row}Col{column}{part}")
                    {
                        position = new Vector3(x, y, 0),
                        rotation = Transform.FromAngles(angles),
                    });
            }
        }
    }
}
