/*
 * Adds a ball of six cards to the inherited castle and lets it blow the whole structure apart.
 * Initialize works out the ball's start, speed and slowdown; BeginAnimation hangs its cards under
 * one node and makes a projectile for each destination. DoPerformanceUpdate flies that node to the
 * playfield's centre, calls Burst once, and from that frame on moves the projectiles instead.
 * activeProjectiles and cardDestinations share one index, so their order must stay the same from
 * BeginAnimation to Cleanup.
 */
using KRT.Extensions;

namespace KRT.Common;

/// <summary>A winning animation: the simple castle, knocked down by a cannonball.</summary>
public sealed class KRTWinningAnimationCastleCollapse : KRTWinningAnimationSimpleCastle
{
    private const int CANNONBALL_CARDS = 6;
    private const float FRAME_RATE = 60, BALL_RADIUS = 0.1f, BALL_SPEED_AFTER = 200, BEHIND = 50, LONGEST_DELAY = 0.5f;

    private readonly List<KRTWinningAnimationCardDestination> cannonballCards = [];
    private readonly List<KRTWinningAnimationProjectile> activeProjectiles = [];
    private Transform? cannonballObject;
    private Vector3 cannonballPosition, cannonballVelocity, cannonballForce;
    private bool hasBurst;

    public KRTWinningAnimationCastleCollapse(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => (performanceDuration, endDuration) = (4, 0.5f);

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        MakeCannonball();
    }

    public override void Cleanup(bool performCallback)
    {
        base.Cleanup(performCallback);
        cannonballObject = null;
        // Leftover entries would come before those of the next BeginAnimation, and Burst's shared
        // index would then hit the wrong projectiles.
        activeProjectiles.Clear();
    }

    protected override void BeginAnimation()
    {
        base.BeginAnimation();
        cannonballObject = new SceneObject("Cannonball", containerObject).Transform;
        cannonballObject.LocalPosition = cannonballPosition;
        // The node already stands at the ball's start, so keeping the world poses turns the circle
        // positions into offsets that travel with it.
        foreach (KRTWinningAnimationCardDestination place in cannonballCards)
            place.destination!.Object.SetParent(cannonballObject.Object, keepWorld: true);
        hasBurst = false;
        activeProjectiles.AddRange(cardDestinations.Select(static place => new KRTWinningAnimationProjectile(place)));
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        if (!hasBurst)
        {
            float frames = delta * FRAME_RATE;
            cannonballObject!.LocalPosition += cannonballVelocity * frames;
            cannonballVelocity += cannonballForce * frames;
            // The ball comes from the right, so a larger X means it has not arrived yet. On the
            // frame it arrives, control runs on into the loop below.
            if (cannonballObject.Position.X > playfieldRect.Center.X)
                return;
            cannonballObject.LocalPosition += Vector3.UnitZ * BEHIND;
            Burst();
        }
        foreach (KRTWinningAnimationProjectile flying in activeProjectiles)
            flying.Move(delta, screenRect, cardRect);
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        AnimateToPosition(card.LocalPosition, card.LocalPosition - Vector3.UnitY * 2 * playfieldRect.Height, card, endDuration / 3, 0);
    }

    // Cards in the middle leave first and fastest.
    private void Burst()
    {
        hasBurst = true;
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            Vector3 node = place.destination!.LocalPosition;
            Vector2 away = new Vector2(node.X, node.Y) - playfieldRect.Center;
            // The lower bound keeps the speed finite: 0.1 gives one playfield width and a delay of
            // 0.05 s, while 1 gives a tenth of the width and 0.5 s.
            float far = Math.Clamp(away.Length() / (playfieldRect.LargerDimension() / 2), 0.1f, 1);
            float speed = playfieldRect.Width / (10 * far);
            Vector2 velocity = cannonballCards.Contains(place) ? new Vector2(-BALL_SPEED_AFTER * unit, 0)
                : new Vector2(away.X < 0 ? -speed : speed, away.Y < 0 ? -speed : speed);
            activeProjectiles[i].Throw(velocity, LONGEST_DELAY * far);
        }
    }

    private void MakeCannonball()
    {
        // The ball starts far off at the lower right, slows down, and reaches the centre after a second. Speeds are distances per 1/60
        // second.
        cannonballPosition = new Vector3(2 * playfieldRect.Width, -2 * playfieldRect.Height, 0);
        // Horizontally the ball loses 1/240 of its start speed per frame, so 60 frames cover about
        // 60 - 7.5 = 52.5 start speeds, and 52.5 * 8 / 420 = 1, the full way. Vertically it loses
        // 1/60, which covers about 30 start speeds and ends at speed zero.
        cannonballVelocity = new Vector3(
            8 * (playfieldRect.Center.X - cannonballPosition.X) / 420, 2 * (playfieldRect.Center.Y - cannonballPosition.Y) / FRAME_RATE, 0);
        cannonballForce = new Vector3(-cannonballVelocity.X / 240, -cannonballVelocity.Y / FRAME_RATE, 0);
        cannonballCards.Clear();
        for (int i = 0; i < CANNONBALL_CARDS; i++)
        {
            var place = new KRTWinningAnimationCardDestination(cards[i], $"CannonballCard{i}");
            place.PlaceOnCircle(new Vector2(cannonballPosition.X, cannonballPosition.Y), BALL_RADIUS, 30 * i);
            cannonballCards.Add(place);
        }
        cardDestinations.AddRange(cannonballCards);
    }
}
