/*
 * Splits the cards into wheels of 13 and turns each wheel as one node. MakeGears computes the
 * places; BeginAnimation then puts the destinations under one node per gear, and
 * DoPerformanceUpdate only has to rotate these nodes. The nodes exist from BeginAnimation until
 * Cleanup, while the gear list itself outlives a run and is rebuilt by Initialize. The index of a
 * gear decides its place, its turning direction and its way out.
 */
using KRT.Animations;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>A winning animation: four gears of cards mesh and rotate.</summary>
public sealed class KRTWinningAnimationGears(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationCascade(deck, playfieldRect, screenRect, cardRect)
{
    private const int CARDS_PER_GEAR = 13;
    private const float GEAR_ROTATION_SPEED = 2.5f, GEAR_LEAVE_TIME = 0.91f;

    private readonly List<Gear> gears = [];

    private sealed record Gear(Vector2 Position, bool IsReverse, List<KRTWinningAnimationCardDestination> Cards)
    {
        /// <summary>
        /// Null outside a run; DoPerformanceUpdate relies on InsertGearsIntoHierarchy having set
        /// it.
        /// </summary>
        public Transform? Node { get; set; }
    }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeGears();
    }

    public override void Cleanup(bool performCallback)
    {
        base.Cleanup(performCallback);
        foreach (Gear gear in gears)
            gear.Node = null;
    }

    protected override void BeginAnimation()
    {
        InsertGearsIntoHierarchy();
        base.BeginAnimation();
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        foreach (Gear gear in gears)
        {
            // The angle is in radians and comes from the total time, so one turn takes about 2.5
            // seconds whatever the frame rate.
            float angle = GEAR_ROTATION_SPEED * (gear.IsReverse ? -elapsed : elapsed);
            gear.Node!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        }
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        // Each gear exits in a different direction.
        Vector2 way = (gears.FindIndex(gear => gear.Cards.Contains(place)) % 4) switch
        {
            1 => new(playfieldRect.Width, 0),
            2 => new(-playfieldRect.Width, 0),
            3 => new(0, playfieldRect.Height),
            _ => new(0, -playfieldRect.Height),
        };
        AnimateToPosition(
            card.LocalPosition, card.LocalPosition + new Vector3(way, 0), card, GEAR_LEAVE_TIME, 0,
            KRTTweenerBase.TweenEasing.IOSEaseInOut);
    }

    private void MakeGears()
    {
        // Two gears of this radius fit side by side in the smaller dimension. On a 600 by 600
        // playfield it is 150 and the centres lie at -150 and 150.
        float radius = playfieldRect.SmallerDimension() / 4;
        cardDestinations = [];
        gears.Clear();
        foreach (KRTCard[] wheel in cards.Chunk(CARDS_PER_GEAR))
        {
            // The number of gears made so far is the index of this one: 0 to 3 give the rows and
            // columns (0,0), (0,1), (1,0) and (1,1).
            var (row, column) = Math.DivRem(gears.Count, 2);
            // Centres are two radii apart, so neighbours touch. Gears 1 and 2 are reversed and 0
            // and 3 are not, so touching gears turn in opposite directions, as meshing needs.
            var gear = new Gear(new Vector2(1 + 2 * column, 1 + 2 * row) * radius - playfieldRect.Size / 2, row % 2 != column, []);
            for (int i = 0; i < wheel.Length; i++)
            {
                var place = new KRTWinningAnimationCardDestination(wheel[i], $"Card{i}");
                // The angle step is always 1/13 of a circle, so a wheel with fewer cards has a gap
                // instead of wider spacing.
                place.PlaceOnCircle(gear.Position, radius - cardRect.Height / 2, 360f * i / CARDS_PER_GEAR);
                gear.Cards.Add(place);
            }
            gears.Add(gear);
            // The first card arrives last, so that it closes the gear.
            cardDestinations.AddRange(gear.Cards.Skip(1).Append(gear.Cards[0]));
        }
    }

    private void InsertGearsIntoHierarchy()
    {
        for (int i = 0; i < gears.Count; i++)
        {
            Transform node = gears[i].Node = new SceneObject($"Gear{i}", containerObject).Transform;
            node.LocalPosition = new Vector3(gears[i].Position, 0);
            // Keeping the world pose leaves each place where MakeGears put it, now as an offset
            // from the gear's centre, so turning the node carries it around.
            foreach (KRTWinningAnimationCardDestination place in gears[i].Cards)
                place.destination!.Object.SetParent(node.Object, keepWorld: true);
        }
    }
}
