using KRT.Animations;

namespace KRT.Common;

/// <summary>The cards jump off four piles and bounce about, until the whole heap sinks out of sight.</summary>
public sealed class KRTWinningAnimationBounce : KRTWinningAnimationCascade
{
    private const float TIME_BETWEEN_PROJECTILES = 0.08f, MIN_VELOCITY_HEIGHT_MODIFIER = 0.25f, MAX_VELOCITY_HEIGHT_MODIFIER = 5 / 6f,
        MAX_VELOCITY_X_MODIFIER = 5 / 6f, TOTAL_BOUNCE_ANIM_DURATION = 10, END_MOVE_Y_MULTIPLIER = 4, CARD_Z_OFFSET = 0.01f;

    private readonly List<KRTWinningAnimationProjectile> activeProjectiles = [];

    public KRTWinningAnimationBounce(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) : base(deck, playfieldRect, screenRect, cardRect)
    {
        (autoAdjustCoordScale, useDestinationZFor2DAnimation) = (false, true);
        (beginDuration, performanceDuration) = (0, TOTAL_BOUNCE_ANIM_DURATION);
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
            var place = new KRTWinningAnimationCardDestination(card, $"Card[{(int)card.suit - 1}][{card.rank - KRTCard.Rank.Ace}]")
            {
                position = new Vector3(pile, CARD_Z_OFFSET * number),
            };
            cardDestinations.Add(place);
            var velocity = new Vector2(
                RandomBetween(MAX_VELOCITY_X_MODIFIER * (screenRect.X - pile.X), MAX_VELOCITY_X_MODIFIER * (screenRect.Right - pile.X)),
                RandomBetween(-MIN_VELOCITY_HEIGHT_MODIFIER * screenRect.Height, -MAX_VELOCITY_HEIGHT_MODIFIER * screenRect.Height));
            activeProjectiles.Add(new KRTWinningAnimationProjectile(place, velocity, TIME_BETWEEN_PROJECTILES * number));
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
        foreach (KRTWinningAnimationProjectile flying in activeProjectiles)
            flying.Move(delta, screenRect, cardRect);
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
