/*
 * Deals the cards into rings of 13 that open one after another, then roll and bounce inside the
 * playfield under gravity. Initialize builds the rings. When a run starts, the base class makes a
 * node for each card, and only then can BeginAnimation regroup them under one node per ring.
 * DoPerformanceUpdate passes each ring to Open until its Fan reaches 1, and to Roll from then on.
 */
using KRT.Extensions;

namespace KRT.Common;

/// <summary>A winning animation: rings of cards open one after another and bounce around like balls.</summary>
public sealed class KRTWinningAnimationBouncingBall : KRTWinningAnimationCascade
{
    private const int CARDS_PER_BALL = 13;
    private const float BALL_CARD_RADIUS_RATIO = 1.4f, MIN_Y_VEL_FACTOR_PORTRAIT = 1.6f, MIN_Y_VEL_FACTOR_LANDSCAPE = 2,
        MAX_Y_VEL_FACTOR = 1.5f,
        BALLS_PER_SECOND = 2, GRAVITY_FACTOR = 5, ROTATION_FROM_VEL_FACTOR = 0.5729578f, BOUNCE_X_DECAY = 0.92f, BOUNCE_Y_DECAY = 0.95f,
        END_TWEEN_DURATION = 0.5f, OPENINGS_PER_SECOND = 1.5f;

    private readonly List<Ball> balls = [];

    public KRTWinningAnimationBouncingBall(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        (autoAdjustCoordScale, useDestinationZFor2DAnimation) = (false, true);
        // There is no fly-in, so its 1.5 seconds go to the performance, which lasts 5.5 + 1.5 = 7
        // seconds. The total duration is unchanged.
        performanceDuration += beginDuration;
        beginDuration = 0;
    }

    private sealed class Ball(List<KRTWinningAnimationCardDestination> cards, Vector2 velocity)
    {
        public readonly List<KRTWinningAnimationCardDestination> Cards = cards;
        public Vector2 Velocity = velocity;
        public Transform? Node;

        /// <summary>How far the ring is open, from 0 to 1.</summary>
        public float Fan;
    }

    public override bool centerOnRectParameters { get => false; set { } }

    private float radius => BALL_CARD_RADIUS_RATIO * cardRect.Height;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeBalls();
    }

    public override void Cleanup(bool performCallback)
    {
        base.Cleanup(performCallback);
        // The base has destroyed the nodes by now. A Fan left at 1 would make the next run roll a
        // ring without opening it.
        foreach (Ball ball in balls)
            (ball.Node, ball.Fan) = (null, 0);
    }

    protected override void BeginAnimation() => InsertBallsIntoHierarchy();

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        // The cast truncates, so ring i joins after (i + 1) / 2 seconds: none at 0.4, one at 0.5,
        // four at 2.
        int inPlay = Math.Min((int)(elapsed * BALLS_PER_SECOND), balls.Count);
        for (int i = 0; i < inPlay; i++)
        {
            Ball ball = balls[i];
            if (ball.Fan < 1)
                Open(ball, MathF.Min(1, ball.Fan + OPENINGS_PER_SECOND * delta));
            else
                Roll(ball, delta);
        }
    }

    // Each ring's cards gather at its lowest point while the ring drops.
    protected override void DoEndAnimation()
    {
        CancelAllTweeners(false);
        foreach (Ball ball in balls)
        {
            if (ball.Node is not { } node)
                continue;
            // Angle 180 is the bottom of the circle. Subtracting the node's own turn finds the
            // bottom from inside the turned node: at -90 degrees the cards go to 270, and 270 - 90
            // = 180.
            KRTWinningAnimationCardDestination.PlaceOnCircle(
                default, radius - cardRect.Height / 2, 180 - node.LocalAngles.Z, out Vector3 lowest, out Quaternion hanging);
            foreach (KRTWinningAnimationCardDestination card in ball.Cards)
            {
                Transform place = card.destination!;
                AnimateToRotation(place.LocalAngles, Transform.ToAngles(hanging), place, END_TWEEN_DURATION, 0);
                AnimateToPosition(place.LocalPosition, lowest, place, END_TWEEN_DURATION, 0);
            }
            AnimateToPosition(node.LocalPosition, node.LocalPosition with { Y = playfieldRect.Y - radius }, node, END_TWEEN_DURATION, 0);
        }
    }

    private void Open(Ball ball, float fan)
    {
        ball.Fan = fan;
        for (int i = 0; i < ball.Cards.Count; i++)
        {
            KRTWinningAnimationCardDestination place = ball.Cards[i];
            // The last card stays at the bottom while the others spread clockwise from it. At fan
            // 1 neighbours are 360 / 13 = 27.7 degrees apart, and card 0 is at -152.3.
            float angle = 180 - (CARDS_PER_BALL - 1 - i) * 360f / CARDS_PER_BALL * fan;
            KRTWinningAnimationCardDestination.PlaceOnCircle(
                default, radius - cardRect.Height / 2, angle, out Vector3 position, out Quaternion rotation);
            (place.destination!.LocalPosition, place.destination.LocalRotation) = (position, rotation);
            // PlaceOnCircle gives the node a Z of 0, so the card's own offset must carry the
            // overlap order.
            place.card.Transform.LocalPosition = new Vector3(0, 0, place.position.Z);
            place.card.FlipToSideRotationOnly(KRTCard.Side.Front);
            place.card.ResetScaleToNormal();
        }
    }

    private void Roll(Ball ball, float delta)
    {
        Transform node = ball.Node!;
        node.LocalAngles -= new Vector3(0, 0, ROTATION_FROM_VEL_FACTOR * ball.Velocity.X * delta);
        Vector3 place = node.LocalPosition + new Vector3(ball.Velocity * delta, 0);
        // Setting the sign, not flipping it, keeps a ring that is still outside next frame from
        // turning outwards again.
        if (place.X < playfieldRect.X + radius)
            ball.Velocity.X = MathF.Abs(ball.Velocity.X);
        else if (place.X > playfieldRect.Right - radius)
            ball.Velocity.X = -MathF.Abs(ball.Velocity.X);
        if (place.Y < playfieldRect.Y + radius)
        {
            place.Y = playfieldRect.Y + radius;
            ball.Velocity *= new Vector2(BOUNCE_X_DECAY, -BOUNCE_Y_DECAY);
        }
        node.LocalPosition = place;
        ball.Velocity.Y -= GRAVITY_FACTOR * playfieldRect.Height * delta;
    }

    private void MakeBalls()
    {
        // Gravity is 5 playfield heights per second squared, so a start at v heights per second
        // climbs about v * v / 10 heights: 0.4 to 0.9 in landscape, where v is 2 to 3.
        float side = playfieldRect.SmallerDimension(),
            slowest = (isPortrait ? MIN_Y_VEL_FACTOR_PORTRAIT : MIN_Y_VEL_FACTOR_LANDSCAPE) * playfieldRect.Height;
        cardDestinations =
        [
            .. cards.Select(static (card, i) =>
                new KRTWinningAnimationCardDestination(card, $"Card{i % CARDS_PER_BALL}") { position = new(0, 0, i) }),
        ];
        balls.Clear();
        // The rings share their objects with cardDestinations, so the nodes that the base assigns
        // there appear here too.
        foreach (KRTWinningAnimationCardDestination[] ring in cardDestinations.Chunk(CARDS_PER_BALL))
            balls.Add(new Ball([.. ring], new Vector2(RandomBetween(-side, side), RandomBetween(slowest, MAX_Y_VEL_FACTOR * slowest))));
    }

    private void InsertBallsIntoHierarchy()
    {
        for (int i = 0; i < balls.Count; i++)
        {
            balls[i].Node = new SceneObject($"Ball{i}", containerObject).Transform;
            foreach (KRTWinningAnimationCardDestination card in balls[i].Cards)
                card.destination!.Object.SetParent(balls[i].Node!.Object, keepWorld: true);
        }
    }
}
