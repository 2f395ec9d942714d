/*
 * Plays a winning show with four piles of its own, one for each suit, built from the deck's model
 * cards. StartSequence builds the piles and gives each card a destination and a projectile with a
 * random velocity and its own delay. DoPerformanceUpdate then moves the projectiles on each call,
 * and DoEndAnimation slides the container that holds the heap downwards. Cleanup destroys the
 * piles, so a card's myStack is kept pointing at the game's stack throughout.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: the cards jump off four stacks and bounce around, then all sink off screen.</summary>
public sealed class KRTWinningAnimationBounce : KRTWinningAnimationCascade
{
    private const float TIME_BETWEEN_PROJECTILES = 0.08f, MIN_VELOCITY_HEIGHT_MODIFIER = 0.25f, MAX_VELOCITY_HEIGHT_MODIFIER = 5 / 6f,
        MAX_VELOCITY_X_MODIFIER = 5 / 6f, TOTAL_BOUNCE_ANIM_DURATION = 10, END_MOVE_Y_MULTIPLIER = 4, CARD_Z_OFFSET = 0.01f;
    private const int PILES = 4;

    private readonly List<KRTWinningAnimationProjectile> activeProjectiles = [];
    private KRTCardStack[] originalStacks = [];

    /// <summary>
    /// The begin phase has no length, in keeping with the empty BeginAnimation, so the 10 seconds
    /// of bouncing are the performance phase.
    /// </summary>
    public KRTWinningAnimationBounce(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        (autoAdjustCoordScale, useDestinationZFor2DAnimation) = (false, true);
        (beginDuration, performanceDuration) = (0, TOTAL_BOUNCE_ANIM_DURATION);
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        // The piles must exist first, because AddProjectile looks up its cards in them.
        // cardDestinations must start empty, because its count numbers the cards.
        CreatePreviewStacks();
        cardDestinations = [];
        activeProjectiles.Clear();
        // Kings lie on top and leave first.
        for (int index = originalStacks.Max(static pile => pile.cards.Count) - 1; index >= 0; index--)
        {
            // Takes one card from each pile before going a card deeper, so numbers 0 to 3 are the
            // top cards of four equally high piles.
            for (int pile = 0; pile < PILES; pile++)
                AddProjectile(pile, index);
        }
        base.StartSequence(onCompleted);
        foreach (KRTCard card in cards)
            card.Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// Leaves originalStacks empty, so a second call finds no pile to destroy.
    /// </summary>
    public override void Cleanup(bool performCallback)
    {
        foreach (KRTCardStack pile in originalStacks)
            pile.Object.Destroy();
        originalStacks = [];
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
        // Running tweens are stopped first so that they do not compete with the slide that starts
        // below.
        CancelAllTweeners(false);
        if (containerObject is not { Transform: var heap })
            return;
        // Only Y changes. The target lies four and a half card heights below the lower screen
        // edge: with the edge at -400 and a card height of 100, it is -850.
        Vector3 below = heap.LocalPosition with { Y = screenRect.Y - (0.5f + END_MOVE_Y_MULTIPLIER) * cardRect.Height };
        AnimateToPosition(heap.LocalPosition, below, heap, endDuration, 0, KRTTweenerBase.TweenEasing.SineOut);
    }

    // The animation uses its own stacks, whatever the game's foundations hold.
    private void CreatePreviewStacks()
    {
        // Replaces the cards that the base class took from the deck, so what the base class does
        // to all cards from here on applies to these.
        cards = [.. deck.GetModelDeck().OfType<KRTCard>()];
        originalStacks = new KRTCardStack[PILES];
        for (int i = 0; i < PILES; i++)
            originalStacks[i] = SetupFakeFoundation(KRTCard.Suit.Spades + i, GetStandInStackPosition(i));
    }

    /// <summary>
    /// Relies on the model deck being sorted by suit, from spades on, with kings last in each suit.
    /// With 13 ranks, the third suit skips 26 cards and takes the next 13.
    /// </summary>
    private KRTCardStack SetupFakeFoundation(KRTCard.Suit suit, Vector2 position)
    {
        KRTCardStack pile = new SceneObject($"FakeStack: {suit}", deck.Object).Add<KRTCardStack>();
        pile.Transform.LocalPosition = new Vector3(position, 0);
        int ranks = KRTCard.allRanks.Count;
        foreach (KRTCard card in cards.Skip((suit - KRTCard.Suit.Spades) * ranks).Take(ranks))
        {
            // The card must still belong to the game's stack.
            KRTCardStack? owner = card.myStack;
            pile.AddAlways(card);
            card.myStack = owner;
            // A higher rank gets a smaller Z and so lies nearer, which puts the king on top.
            card.Transform.Position = pile.Transform.Position with { Z = -CARD_Z_OFFSET * (int)card.rank };
        }
        return pile;
    }

    private void AddProjectile(int pile, int index)
    {
        // Returns before a number is taken, so a missing card leaves no gap in the delays.
        if (originalStacks[pile][index] is not { } card)
            return;
        int number = cardDestinations.Count;
        // Z grows with the number, so cards that leave earlier pass in front of later ones.
        Vector3 start = originalStacks[pile].Transform.LocalPosition with { Z = CARD_Z_OFFSET * number };
        var place = new KRTWinningAnimationCardDestination(card, $"Card[{pile}][{index}]") { position = start };
        cardDestinations.Add(place);
        // The horizontal range depends on the distance to each side. On a screen from -400 to 400,
        // a card at 300 gets between about -583 and 83, so it mostly heads for the far side. Both
        // vertical bounds are negative.
        var velocity = new Vector2(
            RandomBetween(MAX_VELOCITY_X_MODIFIER * (screenRect.X - start.X), MAX_VELOCITY_X_MODIFIER * (screenRect.Right - start.X)),
            RandomBetween(-MIN_VELOCITY_HEIGHT_MODIFIER * screenRect.Height, -MAX_VELOCITY_HEIGHT_MODIFIER * screenRect.Height));
        // The delay grows by 0.08 seconds per card, so card number 10 gets 0.8.
        activeProjectiles.Add(new KRTWinningAnimationProjectile(place, velocity, TIME_BETWEEN_PROJECTILES * number));
    }
}
