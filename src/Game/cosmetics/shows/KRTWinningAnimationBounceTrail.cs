/*
 * Launches the cards one by one from their piles and simulates their flight until they leave the
 * screen at the left or right. StartSequence prepares the piles and a trail camera; each DoUpdate
 * then first moves the flying cards and after that lets Pop launch those that are due. The
 * animation ends through Cleanup, which is reached when no card is left, when the timer runs out
 * or when the sequence is cancelled. The mode changes the starting positions, the velocities and
 * the duration.
 */
using System.Runtime.InteropServices;

namespace KRT.Common;

/// <summary>A winning animation: the cards jump off the stacks one after another and bounce off screen, leaving trails.</summary>
public sealed class KRTWinningAnimationBounceTrail(
    KRTWinningAnimationBounceTrail.BounceTrailMode mode, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    /// <summary>NORMAL launches the cards from the stacks' positions; SPLIT launches them from the centre to both sides.</summary>
    public enum BounceTrailMode { NORMAL, SPLIT }

    private const int PILES = 4;
    /// <summary>
    /// Velocities and gravity are fractions of the screen's width or height, so the flight looks
    /// alike at any size. With a height of 800, gravity is 3 * 800 = 2400 per second squared.
    /// </summary>
    private const float TIME_BETWEEN_PROJECTILES = 0.08f, TIME_BETWEEN_SNAPSHOTS = 0.04f, MIN_VELOCITY_HEIGHT_MODIFIER = 0.25f,
        MAX_VELOCITY_HEIGHT_MODIFIER = 0.5f, SPLIT_MIN_VELOCITY_HEIGHT_MODIFIER = 0.5f, SPLIT_MAX_VELOCITY_HEIGHT_MODIFIER = 1,
        GRAVITY_HEIGHT_MODIFIER = 3, VELOCITY_X_MODIFIER = 5 / 6f, MIN_VELOCITY_X_WIDTH_CAP_MODIFIER = 1 / 6f, EDGE = 1 / 8f,
        VELOCITY_X_SPLIT_MODIFIER = 1 / 6f, BOUNCE_DECAY_Y_VELOCITY = 0.8f, DURATION_FOUNDATION = 12, DURATION_SPLIT = 9,
        CARD_Z_OFFSET = 0.01f;

    private readonly List<Projectile> activeProjectiles = new(deck.myCards.Count);
    private IReadOnlyList<KRTCardStack>? foundations;
    /// <summary>
    /// The last card of each list is the top one and leaves first.
    /// </summary>
    private List<KRTCard>[] piles = [];
    private KRTWinningAnimationBounceTrailCamera? trailCamera;
    /// <summary>
    /// nextCardPopIndex counts down from the top of the highest pile; -1 means that all cards have
    /// been launched.
    /// </summary>
    private int nextStackIndex, nextCardPopIndex, numCardsPopped;
    private float timeUntilNextPop;

    private struct Projectile(KRTCard card, Vector2 velocity)
    {
        public readonly KRTCard Card = card;
        public Vector2 Velocity = velocity;
    }

    /// <summary>
    /// Outside this method, deck, screenRect and cardRect mean the inherited properties, which the
    /// base call renews. Only the foundations have to be kept here.
    /// </summary>
    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        this.foundations = foundations;
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        // The base call makes the cards visible and resets their rotation, so it must come before
        // the flip to the front.
        base.StartSequence(onCompleted);
        isRunning = true;
        FlipAllCardsToFront();
        PreparePiles();
        trailCamera = new SceneObject("TrailCamera", deck.Object.Parent).Add<KRTWinningAnimationBounceTrailCamera>();
        trailCamera.Initialize(TIME_BETWEEN_SNAPSHOTS);
        // A backstop: it cleans up even if some cards are still bouncing.
        StartAnimationTimer(GetDuration());
        (numCardsPopped, nextStackIndex, timeUntilNextPop) = (0, 0, 0);
        // Needs the finished piles. With 13 cards in the highest pile it starts at 12.
        nextCardPopIndex = piles.Max(static pile => pile.Count) - 1;
    }

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        base.DoUpdate(timeVals);
        if (!isRunning)
            return;
        for (int i = 0; i < activeProjectiles.Count; i++)
        {
            // The span gives a reference into the list, so Fly's change of velocity is kept; with
            // a copy of the struct, gravity and bounces would be lost. After a removal the index
            // steps back, because the next card has moved into the freed place.
            if (!Fly(ref CollectionsMarshal.AsSpan(activeProjectiles)[i], timeVals.deltaGameTime))
                activeProjectiles.RemoveAt(i--);
        }
        if (nextCardPopIndex >= 0)
            Pop(timeVals.deltaGameTime);
        else if (activeProjectiles.Count == 0)
            Cleanup(true);
    }

    /// <summary>
    /// There is no exit animation, so immediate makes no difference, in line with the inherited
    /// cancel duration of 0.
    /// </summary>
    public override void CancelSequence(bool performCallback, bool immediate) => Cleanup(performCallback);

    public override void Cleanup(bool performCallback)
    {
        trailCamera?.Object.Destroy();
        trailCamera = null;
        activeProjectiles.Clear();
        // The cards are restored before the base call, because that call runs the completion
        // callback, and the code behind it should find them in their normal state.
        ReorderZValues(true);
        ResetAllCardsRotation();
        ResetAllCardsScaleToNormal();
        foreach (KRTCard card in cards)
            card.Object.Layer = 0;
        base.Cleanup(performCallback);
    }

    public override float GetDuration() => mode == BounceTrailMode.SPLIT ? DURATION_SPLIT : DURATION_FOUNDATION;

    // Uses the foundations as they are after the win. A preview has none and a weekly event deal may not fill them, so those get stand-in
    // stacks.
    private void PreparePiles()
    {
        // The foundations count as complete only if together they hold as many cards as the deck.
        // When there is no current deal, the weekly event test does not rule them out.
        bool areComplete = !isDisplayingPreview && KRTGameLogic.instance.currDealBase is not { type: KRTDealBase.Type.WeeklyEvent } &&
            foundations is { Count: > 0 } && foundations.Sum(static pile => pile.cards.Count) == cards.Count;
        // The foundations are copied into new lists, so the animation does not change the stacks
        // themselves.
        piles = areComplete ? [.. foundations!.Select(static pile => pile.cards.ToList())] : [[], [], [], []];
        if (!areComplete)
        {
            // Sorting by ascending rank puts the king last in its pile, where Pop starts. Suits
            // are numbered from 1, hence the subtraction.
            foreach (KRTCard card in cards.OrderBy(static card => card.rank))
            {
                int pile = (int)card.suit - 1;
                piles[pile].Add(card);
                card.Transform.Position = new Vector3(GetStandInStackPosition(pile), -CARD_Z_OFFSET * (int)card.rank);
            }
        }
        // Two mirrored columns that widen upwards.
        for (int i = 0; mode == BounceTrailMode.SPLIT && i < PILES; i++)
        {
            // i / 2 is an integer division that gives the row. Piles 0 and 1 stand half a card
            // width from the centre and half a card height below it; piles 2 and 3 stand a full
            // width out and half a height above.
            float x = (1 + i / 2) * 0.5f * cardRect.Width, y = (i / 2 - 0.5f) * cardRect.Height;
            MoveStackCardsToNewPosition(piles[i], new Vector2(i % 2 == 0 ? x : -x, y));
        }
    }

    private static void MoveStackCardsToNewPosition(List<KRTCard> pile, Vector2 position)
    {
        // Z is kept so that the order within the pile survives the move.
        foreach (KRTCard card in pile)
            card.Transform.Position = new Vector3(position, card.Transform.Position.Z);
    }

    // Returns whether the card is still on screen.
    private bool Fly(ref Projectile flying, float delta)
    {
        // Positions are card centres, so a card whose lower edge touches the bottom of the screen
        // is half a card height above it.
        float floor = screenRect.Y + cardRect.Height / 2;
        flying.Velocity.Y -= GRAVITY_HEIGHT_MODIFIER * screenRect.Height * delta;
        Transform card = flying.Card.Transform;
        Vector3 place = card.Position + new Vector3(flying.Velocity * delta, 0);
        if (place.Y < floor)
        {
            // Turns the fall into a rise with 80% of the speed: -500 becomes 400. Putting the card
            // back on the floor keeps it from sinking in and bouncing again at once.
            flying.Velocity.Y *= -BOUNCE_DECAY_Y_VELOCITY;
            place.Y = floor;
        }
        card.Position = place;
        // Only the sides count. A card is gone once its centre is more than half a card width past
        // an edge, when nothing of it shows; above the top edge it keeps flying, as gravity brings
        // it back.
        if (place.X >= screenRect.X - cardRect.Width / 2 && place.X <= screenRect.Right + cardRect.Width / 2)
            return true;
        trailCamera?.RemoveItem(flying.Card);
        flying.Card.SetVisibility(visible: false, alsoSetShadowVisibility: true);
        return false;
    }

    // Launches kings first, taking the stacks in turn.
    private void Pop(float delta)
    {
        timeUntilNextPop -= delta;
        // A long frame launches several cards, so the pace does not depend on the frame rate. With
        // 0.02 seconds left and a delta of 0.2, the time goes to -0.18, and three launches bring
        // it to 0.06.
        while (timeUntilNextPop <= 0 && nextCardPopIndex >= 0)
        {
            List<KRTCard> pile = piles[nextStackIndex];
            // A pile that is too short for this index is passed over without using up any time.
            if (nextCardPopIndex < pile.Count)
            {
                KRTCard card = pile[nextCardPopIndex];
                // Each launched card gets a smaller Z than the one before, so later cards fly in
                // front.
                card.Transform.Position = card.Transform.Position with { Z = -CARD_Z_OFFSET * numCardsPopped++ };
                activeProjectiles.Add(new Projectile(card, new Vector2(GetXVelocityForCard(card), GetYVelocityForCard())));
                trailCamera?.AddTrackingItem(card);
                timeUntilNextPop += TIME_BETWEEN_PROJECTILES;
            }
            nextStackIndex = (nextStackIndex + 1) % piles.Length;
            if (nextStackIndex == 0)
                nextCardPopIndex--;
        }
    }

    private float GetXVelocityForCard(KRTCard card)
    {
        float x = card.Transform.Position.X, width = screenRect.Width;
        if (mode == BounceTrailMode.SPLIT)
            return x < screenRect.Center.X ? -width * VELOCITY_X_SPLIT_MODIFIER : width * VELOCITY_X_SPLIT_MODIFIER;
        // A card near an edge always flies towards the opposite edge.
        float left = VELOCITY_X_MODIFIER * (screenRect.X - x), right = VELOCITY_X_MODIFIER * (screenRect.Right - x), edge = width * EDGE;
        // On a screen from -400 to 400, edge is 100. A card at 350 has left -625 and right about
        // 42; since 42 is less than 100, right becomes -100 and the whole range points left.
        left = left > -edge ? edge : left;
        right = right < edge ? -edge : right;
        return GetRandomWithinRangeAtLeast(left, right, width * MIN_VELOCITY_X_WIDTH_CAP_MODIFIER);
    }

    /// <summary>
    /// SPLIT throws the cards upwards with half to one screen height per second. NORMAL has a minus
    /// sign, so those cards start downwards and rise only after the first bounce.
    /// </summary>
    private float GetYVelocityForCard() => mode == BounceTrailMode.SPLIT
        ? RandomBetween(SPLIT_MIN_VELOCITY_HEIGHT_MODIFIER * screenRect.Height, SPLIT_MAX_VELOCITY_HEIGHT_MODIFIER * screenRect.Height)
        : -RandomBetween(MIN_VELOCITY_HEIGHT_MODIFIER * screenRect.Height, MAX_VELOCITY_HEIGHT_MODIFIER * screenRect.Height);

    /// <summary>
    /// Pushes slow values away from zero but keeps their direction, so that no card bounces almost
    /// on the spot. With a least magnitude of 133, 20 becomes 133 and -100 becomes -133; 0 counts
    /// as positive.
    /// </summary>
    private static float GetRandomWithinRangeAtLeast(float min, float max, float leastMagnitude)
    {
        float value = RandomBetween(min, max);
        return value < 0 ? MathF.Min(value, -leastMagnitude) : MathF.Max(value, leastMagnitude);
    }
}
