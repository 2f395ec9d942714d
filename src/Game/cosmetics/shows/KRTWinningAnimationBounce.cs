using KRT.Animations;

namespace KRT.Common;

/// <summary>The cards jump off four piles and bounce about, until the whole heap sinks out of sight.</summary>
public sealed class KRTWinningAnimationBounce : KRTWinningAnimationCascade
{
    private const float TIME_BETWEEN_PROJECTILES = 0.08f, MIN_VELOCITY_HEIGHT_MODIFIER = 0.25f, MAX_VELOCITY_HEIGHT_MODIFIER = 5 / 6f,
        MAX_VELOCITY_X_MODIFIER = 5 / 6f, GRAVITY_HEIGHT_MODIFIER = 1.5f, BOUNCE_DECAY = 0.8f, TOTAL_BOUNCE_ANIM_DURATION = 10,
        END_MOVE_Y_MULTIPLIER = 4, CARD_Z_OFFSET = 0.01f;

    private readonly List<Projectile> activeProjectiles = [];

    public KRTWinningAnimationBounce(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) : base(deck, playfieldRect, screenRect, cardRect)
    {
        (autoAdjustCoordScale, useDestinationZFor2DAnimation) = (false, true);
        (beginDuration, performanceDuration) = (0, TOTAL_BOUNCE_ANIM_DURATION);
    }

    private sealed class Projectile(KRTWinningAnimationCardDestination target, Vector2 velocity, float popDelay)
    {
        public readonly KRTWinningAnimationCardDestination Target = target;
        public Vector2 Velocity = velocity;
        public float PopDelay = popDelay;
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        // Kings lie on top and leave first.
        SortCardsByRank();
        cardDestinations = [];
        activeProjectiles.Clear();
        foreach (KRTCard card in cards)
        {
            Vector2 pile = GetPile((int)card.suit - 1);
            int number = cardDestinations.Count;
            var place = new KRTWinningAnimationCardDestination(card, $"Card[{card.suit}][{card.rank}]") { position = new Vector3(pile, CARD_Z_OFFSET * number) };
            cardDestinations.Add(place);
            var velocity = new Vector2(
                RandomBetween(MAX_VELOCITY_X_MODIFIER * (screenRect.X - pile.X), MAX_VELOCITY_X_MODIFIER * (screenRect.Right - pile.X)),
                RandomBetween(-MIN_VELOCITY_HEIGHT_MODIFIER * screenRect.Height, -MAX_VELOCITY_HEIGHT_MODIFIER * screenRect.Height));
            activeProjectiles.Add(new Projectile(place, velocity, TIME_BETWEEN_PROJECTILES * number));
        }
        base.StartSequence(onCompleted);
        foreach (KRTCard card in cards)
            card.Transform.LocalPosition = Vector3.Zero;
    }

    public override void Cleanup(bool performCallback)
    {
        activeProjectiles.Clear();
        base.Cleanup(performCallback);
    }

    protected override void BeginAnimation() { }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        float floor = screenRect.Y + cardRect.Height / 2, left = screenRect.X + cardRect.Width / 2, right = screenRect.Right - cardRect.Width / 2;
        foreach (Projectile flying in activeProjectiles)
        {
            flying.PopDelay -= delta;
            if (flying.PopDelay > 0)
                continue;
            Transform node = flying.Target.destination!;
            Vector3 place = node.Position + new Vector3(flying.Velocity * delta, 0);
            if (place.X < left || place.X > right)
            {
                flying.Velocity.X = -flying.Velocity.X;
                place.X = Math.Clamp(place.X, left, right);
            }
            if (place.Y < floor)
            {
                flying.Velocity *= new Vector2(BOUNCE_DECAY, -BOUNCE_DECAY);
                place.Y = floor;
            }
            node.Position = place;
            flying.Velocity.Y -= GRAVITY_HEIGHT_MODIFIER * screenRect.Height * delta;
        }
    }

    protected override void DoEndAnimation()
    {
        CancelAllTweeners(false);
        if (containerObject is not { Transform: var heap })
            return;
        Vector3 below = heap.LocalPosition with { Y = screenRect.Y - (0.5f + END_MOVE_Y_MULTIPLIER) * cardRect.Height };
        AnimateToPosition(heap.LocalPosition, below, heap, endDuration, 0, KRTTweenerBase.TweenEasing.SineOut);
    }
}
