/*
 * Parses a drawing into cardDestinations and supplies the steps that lay out the cards, gather
 * them and send them away, while the base class drives the run. PositionCardsForBeginning must
 * come before BeginAnimation, which converts the scattered places it drew. For REASSEMBLE the
 * cards first fly to these places, and the performance then brings them into the shape;
 * hasAssembled tells the two flights apart. The corners computed at the beginning are used again
 * at the end. StartSequence resets the state of a run, and both CancelSequence and Cleanup drop
 * the wave timers.
 */
namespace KRT.Common;

/// <summary>
/// A winning animation: the cards form a shape from an SVG drawing, which then performs. The begin, performance and end types are chosen at
/// random.
/// </summary>
public sealed partial class KRTWinningAnimationSVG : KRTWinningAnimationCascade
{
    public enum BeginType { BASIC_DEAL, DEAL_CORNERS, PINPOINT }

    /// <summary>
    /// A value that neither DoPerformanceAnimation nor DoPerformanceUpdate handles leaves the
    /// assembled shape standing still.
    /// </summary>
    public enum PerformanceType
    {
        THROB, WAVE_SCALE, WAVE_ROTATE, WAVE_FLIP, WAVE_FLIP_3D, TRAVEL_SPIRAL, TRAVEL_BOUNCE, REASSEMBLE, TILT, SWING,
    }

    public enum EndType { SPLIT_HORIZONTAL, SPLIT_VERTICAL, SPLIT_FOUR_WAYS, EXPLODE_CENTER, RAIN, VANISHING_POINT, MOVE_TO_CORNERS }

    public enum WaveScanType { SCAN_HORIZONTAL, SCAN_VERTICAL, SCAN_ORDERING }

    /// <summary>
    /// BEYOND_EDGE multiplies the playfield's size, so a card that starts anywhere inside and
    /// splits off sideways ends at least 0.4 widths past the edge.
    /// </summary>
    private const float BEYOND_EDGE = 1.4f, END_PAUSE = 0.05f, RAIN_DELAY = 0.4f;

    private readonly string drawing;
    /// <summary>
    /// Filled just for REASSEMBLE. Place is in world space until BeginAnimation turns it into the
    /// destination's local space; Turn is in degrees.
    /// </summary>
    private readonly Dictionary<KRTWinningAnimationCardDestination, (Vector3 Place, Vector3 Turn)> reassembly = [];
    private readonly Vector2[] cornerSuitPositions = new Vector2[(int)KRTCard.Suit.Total];
    private Vector2 measuredCard;
    private bool hasAssembled;

    /// <param name="drawing">See <see cref="KRTWinningAnimationSVGParser"/>.</param>
    public KRTWinningAnimationSVG(KRTDeck deck, string drawing, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        this.drawing = drawing;
        Parse(deck, cardRect);
        RandomizePresentationTypes();
    }

    /// <summary>Chooses random begin, performance and end types, and their directions.</summary>
    public void RandomizePresentationTypes()
    {
        beginType = KRTUtil.GetRandomEnumValue<BeginType>();
        performanceType = KRTUtil.GetRandomEnumValue<PerformanceType>();
        endType = KRTUtil.GetRandomEnumValue<EndType>();
        waveScanType = KRTUtil.GetRandomEnumValue<WaveScanType>();
        (reverseWaveScan, flipOrientation, spiralClockwise) = (RandomBool(), RandomBool(), RandomBool());
        (travelMovingLeft, travelMovingUp) = (RandomBool(), RandomBool());
    }

    public BeginType beginType { get; set; }

    public PerformanceType performanceType { get; set; }

    public EndType endType { get; set; }

    /// <summary>The order in which waves reach the cards.</summary>
    public WaveScanType waveScanType { get; set; }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        // The window may have been resized since the animation was created.
        if (cardRect.Size != measuredCard)
            Parse(deck, cardRect);
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        // Cleared before the base call, which may already lay out the cards and fill reassembly
        // again.
        waveTimers.Clear();
        reassembly.Clear();
        hasAssembled = false;
        base.StartSequence(onCompleted);
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        // The timers go first, so that no new wave starts on a show that is ending.
        CancelTimers();
        base.CancelSequence(performCallback, immediate);
    }

    public override void Cleanup(bool performCallback)
    {
        CancelTimers();
        base.Cleanup(performCallback);
    }

    public override string GetAdditionalDescription() =>
        $"(beginType={beginType},performType={performanceType},endType={endType},waveType={waveScanType})";

    protected override void PositionCardsForBeginning()
    {
        // One corner is mirrored to get the others: (8, 5) gives spades (-8, 5), clubs (-8, -5)
        // and hearts (8, -5). This does not depend on the begin type, because MOVE_TO_CORNERS
        // reads the array too.
        Vector2 corner = GetOffScreenCorner();
        cornerSuitPositions[(int)KRTCard.Suit.Spades] = corner with { X = -corner.X };
        cornerSuitPositions[(int)KRTCard.Suit.Diamonds] = corner;
        cornerSuitPositions[(int)KRTCard.Suit.Clubs] = -corner;
        cornerSuitPositions[(int)KRTCard.Suit.Hearts] = corner with { Y = -corner.Y };
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Transform card = place.card.Transform;
            float z = card.LocalPosition.Z;
            if (beginType == BeginType.DEAL_CORNERS)
                card.LocalPosition = new Vector3(cornerSuitPositions[(int)place.card.suit], z);
            if (beginType == BeginType.PINPOINT)
                (card.LocalPosition, card.LocalScale) = (new Vector3(0, 0, z), new Vector3(0, 0, card.LocalScale.Z));
            if (performanceType == PerformanceType.REASSEMBLE)
            {
                var scattered = new Vector3(
                    RandomBetween(playfieldRect.X, playfieldRect.Right), RandomBetween(playfieldRect.Y, playfieldRect.Top),
                    place.position.Z);
                reassembly[place] = (scattered, new Vector3(0, 0, RandomBetween(0, 360)));
            }
        }
    }

    protected override void BeginAnimation()
    {
        CreateTimers();
        if (beginType == BeginType.DEAL_CORNERS)
        {
            foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            {
                place.card.FlipToSideRotationOnly(KRTCard.Side.Front);
                place.card.ResetScaleToNormal();
            }
        }
        // AnimateCardToDestination tweens LocalPosition, so each place is converted once, before
        // the base call can start a tween. Replacing the value of an existing key is allowed while
        // a modern .NET dictionary is enumerated; adding a key would throw.
        foreach ((KRTWinningAnimationCardDestination place, (Vector3 at, Vector3 turn)) in reassembly)
            reassembly[place] = (place.destination!.ToLocal(at), turn);
        base.BeginAnimation();
    }

    protected override void AnimateCardToDestination(KRTWinningAnimationCardDestination place, float duration, float delay)
    {
        // The card flies into the shape unless this is the first flight of a REASSEMBLE run, when
        // its entry in reassembly sends it to a scattered place.
        if (hasAssembled || !reassembly.TryGetValue(place, out (Vector3 Place, Vector3 Turn) scattered))
        {
            base.AnimateCardToDestination(place, duration, delay);
            return;
        }
        Transform card = place.card.Transform;
        AnimateToPosition(card.LocalPosition, scattered.Place, card, duration, delay);
        // The start angle is adjusted, not the target, so the card ends exactly at the drawn
        // angle.
        AnimateToRotation(AdjustStartAngleForShortestPath(card.LocalAngles, scattered.Turn), scattered.Turn, card, duration, delay);
        AnimateToScale(card.LocalScale, place.card.GetNormalScale(), card, duration, delay);
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        Vector3 from = card.LocalPosition, scale = card.LocalScale;
        Vector2 way = playfieldRect.Size * BEYOND_EDGE;
        float duration = endDuration - END_PAUSE, delay = 0;
        int index = cardDestinations.IndexOf(place);
        Vector3 to = from;
        switch (endType)
        {
            case EndType.SPLIT_HORIZONTAL:
                to.X += index % 2 == 0 ? way.X : -way.X;
                break;
            case EndType.SPLIT_VERTICAL:
                to.Y += index % 2 == 0 ? way.Y : -way.Y;
                break;
            case EndType.SPLIT_FOUR_WAYS:
                to += (index % 4) switch
                {
                    0 => new(way.X, 0, 0),
                    1 => new(-way.X, 0, 0),
                    2 => new(0, way.Y, 0),
                    _ => new(0, -way.Y, 0),
                };
                break;
            case EndType.EXPLODE_CENTER:
                // A card exactly at the centre has no direction, and normalizing a zero vector
                // gives NaN, so it goes straight up.
                Vector3 outwards = card.Position - nodeHierarchy!.Transform.Position;
                outwards.Z = 0;
                to += (outwards.LengthSquared() > 0 ? Vector3.Normalize(outwards) : Vector3.UnitY) * way.Length();
                break;
            case EndType.RAIN:
                // The longest delay is taken off the duration, so that late cards still finish in
                // time: with an endDuration of 2, at most 0.4 + 1.55 = 1.95 seconds.
                delay = RandomBetween(0, RAIN_DELAY);
                duration -= RAIN_DELAY;
                to.Y -= way.Y;
                break;
            case EndType.VANISHING_POINT:
                // Bouncing can leave the shape away from the middle, so its cards shrink into the
                // place where it stopped.
                Vector3 center = performanceType == PerformanceType.TRAVEL_BOUNCE
                    ? nodeHierarchy!.Transform.LocalPosition
                    : new Vector3(playfieldRect.Center, 0);
                to = center with { Z = from.Z };
                scale = new Vector3(0, 0, scale.Z);
                break;
            // Serves MOVE_TO_CORNERS and any value without a case of its own, using the corners
            // that PositionCardsForBeginning filled in.
            default:
                to = new Vector3(cornerSuitPositions[(int)place.card.suit], from.Z);
                break;
        }
        AnimateToScale(card.LocalScale, scale, card, duration, delay);
        AnimateToPosition(from, to, card, duration, delay);
    }

    private void Parse(KRTDeck deck, Rect cardRect)
    {
        // Replaces the destinations, so it must run before PositionCardsForBeginning uses them as
        // keys of reassembly.
        cardDestinations = KRTWinningAnimationSVGParser.ParseShape(drawing, deck, cardRect);
        measuredCard = cardRect.Size;
    }
}
