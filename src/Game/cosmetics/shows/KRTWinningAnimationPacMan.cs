/*
 * Lays out 25 small cards in a grid and lets a mouth made of two larger cards sweep it row by row.
 * Initialize computes the layout and fills the destinations; BeginAnimation hangs both mouth cards
 * on one parent, and DoPerformanceUpdate moves that parent, swings the mouth and hides the dots it
 * reaches. The mouth starts at the left of the bottom row and climbs one row each time it passes a
 * side. pacmanPos and pacmanMovingRight carry this path from frame to frame.
 */
namespace KRT.Common;

/// <summary>A winning animation: two cards form a mouth that runs back and forth and eats one row of small cards after another.</summary>
public sealed class KRTWinningAnimationPacMan : KRTWinningAnimationCascade
{
    private const int ROW_COUNT = 5, COL_COUNT = 5;
    private const float DOT_SCALE = 0.5f, PACMAN_SCALE = 0.8f, MOUTH_SPEED = 7, MOUTH_OPEN_ANGLE = 30, FRAME_RATE = 60;

    private readonly List<KRTWinningAnimationCardDestination> dotCards = [];
    /// <summary>
    /// Dots already eaten; once it holds as many as dotCards, the mouth can vanish.
    /// </summary>
    private readonly HashSet<KRTWinningAnimationCardDestination> disabledCards = new(ROW_COUNT * COL_COUNT);
    private KRTWinningAnimationCardDestination jaw = null!, face = null!;
    private Transform? pacmanParent;
    private Vector3 pacmanPos;
    private float spaceBetweenColumns, spaceBetweenRows, pacmanSpeed, currentMouthAngle;
    private bool pacmanMovingRight = true, mouthOpening;

    public KRTWinningAnimationPacMan(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        autoAdjustCoordScale = false;
        (beginDuration, beginInBetweenCardDelay, beginCardDuration) = (1, 0.01f, 0.3f);
        (performanceDuration, endDuration) = (5.1f, 0.1f);
    }

    public override bool centerOnRectParameters { get => false; set { } }

    private float top => playfieldRect.Top - cardRect.Height / 2;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        // SetUpDots comes first: SetUpPacman needs its pacmanPos, and takes the two cards after
        // the dots, so 27 cards are used.
        SetUpDots();
        SetUpPacman();
        // The dots must lead the list, because MoveCardToEndPosition derives a dot's row from its
        // index here.
        cardDestinations = [.. dotCards, jaw, face];
    }

    protected override void BeginAnimation()
    {
        base.BeginAnimation();
        // One row per second, or faster if the time limit requires it.
        pacmanSpeed = isShortened
            ? MathF.Max(playfieldRect.Width / (availablePerformanceDuration / ROW_COUNT), playfieldRect.Width)
            : playfieldRect.Width;
        pacmanParent = new SceneObject("Pacman", containerObject).Transform;
        pacmanParent.LocalPosition = pacmanPos;
        // The parent already stands at pacmanPos, so keeping the world pose turns the card's place
        // into an offset from the mouth's centre.
        jaw.destination!.Object.SetParent(pacmanParent.Object, keepWorld: true);
        face.destination!.Object.SetParent(pacmanParent.Object, keepWorld: true);
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        pacmanPos.X += (pacmanMovingRight ? pacmanSpeed : -pacmanSpeed) * delta;
        if (pacmanMovingRight ? pacmanPos.X > playfieldRect.Right : pacmanPos.X < playfieldRect.X)
        {
            pacmanPos.Y += spaceBetweenRows;
            pacmanMovingRight = !pacmanMovingRight;
            // Tested only at a side, so the mouth finishes its run before it vanishes. Scaling the
            // parent to zero hides both cards.
            if (disabledCards.Count == dotCards.Count)
                pacmanParent!.LocalScale = Vector3.Zero;
        }
        pacmanParent!.LocalPosition = pacmanPos;
        MoveMouth(delta);
        Eat();
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        // The mouth leaves in its running direction. Dots leave by row, even rows to the right and
        // odd rows to the left: index 7 is in row 1 and goes left.
        Vector3 way = place == jaw || place == face ? Vector3.UnitX * (pacmanMovingRight ? screenRect.Width : -screenRect.Width)
            : Vector3.UnitX * 2 * (cardDestinations.IndexOf(place) / COL_COUNT % 2 == 0 ? screenRect.Width : -screenRect.Width);
        AnimateToPosition(card.LocalPosition, card.LocalPosition + way, card, endDuration, 0);
    }

    private void SetUpDots()
    {
        (spaceBetweenColumns, spaceBetweenRows) = (playfieldRect.Width / (COL_COUNT + 1), playfieldRect.Height / (ROW_COUNT + 1));
        dotCards.Clear();
        for (int i = 0; i < ROW_COUNT * COL_COUNT; i++)
        {
            var (row, column) = Math.DivRem(i, COL_COUNT);
            // Integer division makes COL_COUNT / 2 equal 2, so the columns lie at -2 to 2 spacings
            // around X = 0. This is symmetric only for an odd column count.
            dotCards.Add(new(cards[i], $"Row{row}Col{column}")
            {
                position = new Vector3((column - COL_COUNT / 2) * spaceBetweenColumns, top - row * spaceBetweenRows, 0),
                scale = new Vector3(DOT_SCALE, DOT_SCALE, 1),
            });
        }
        pacmanPos = new Vector3(playfieldRect.X, top - (ROW_COUNT - 1) * spaceBetweenRows, 0);
    }

    private void SetUpPacman()
    {
        currentMouthAngle = MOUTH_OPEN_ANGLE;
        jaw = SetUpPart(dotCards.Count, "PacmanJaw", -1);
        face = SetUpPart(dotCards.Count + 1, "PacmanFace", 1);
    }

    private KRTWinningAnimationCardDestination SetUpPart(int card, string name, int side) => new(cards[card], name)
    {
        position = pacmanPos + Vector3.UnitY * (side * 0.2f * cardRect.Height),
        rotation = GetTurn(side),
        scale = new Vector3(PACMAN_SCALE, PACMAN_SCALE, 1),
    };

    private Quaternion GetTurn(int side) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(90 + side * currentMouthAngle));

    /// <summary>
    /// Swings by 420 degrees per second, whatever the frame rate. Each card's distance from the
    /// centre line grows with the angle, from 0.2 card heights at 0 degrees to 0.4 at 30.
    /// </summary>
    private void MoveMouth(float delta)
    {
        // The sign of the gap swaps the upper and the lower card, so that the mouth opens to the other side.
        float gap = 0.4f * cardRect.Height * (currentMouthAngle / 60 + 0.5f) * (pacmanMovingRight ? 1 : -1);
        float step = MOUTH_SPEED * FRAME_RATE * delta;
        currentMouthAngle += mouthOpening ? step : -step;
        Place(jaw.destination!, -1);
        Place(face.destination!, 1);
        if (mouthOpening ? currentMouthAngle > MOUTH_OPEN_ANGLE : currentMouthAngle < 0)
            mouthOpening = !mouthOpening;

        void Place(Transform part, int side) => (part.LocalPosition, part.LocalRotation) =
            (part.LocalPosition with { Y = side * gap, Z = 0 }, GetTurn(side));
    }

    private void Eat()
    {
        // With spacing 200 and cards of 100 by 140, the bottom row gives 140, so 0 spacings and
        // row 4; the top row gives 940, so 4 spacings and row 0. Above the top row it gives 1140,
        // hence row -1 and nothing to eat.
        float height = pacmanPos.Y + 0.8f * cardRect.Width - (playfieldRect.Top - ROW_COUNT * spaceBetweenRows + cardRect.Height / 2);
        int row = ROW_COUNT - 1 - Math.Max(0, (int)(height / spaceBetweenRows));
        if (row < 0)
            return;
        for (int i = row * COL_COUNT; i < (row + 1) * COL_COUNT; i++)
        {
            Transform dot = dotCards[i].destination!;
            // The distance test must come first, since Add marks the dot as eaten. An eaten dot is
            // skipped, and at most one dot goes per frame.
            if (MathF.Abs(dot.Position.X - pacmanPos.X) >= cardRect.Width / 2 || !disabledCards.Add(dotCards[i]))
                continue;
            dot.LocalScale = Vector3.Zero;
            return;
        }
    }
}
