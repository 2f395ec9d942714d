namespace KRT.Common;

/// <summary>A ship of two cards shoots at rows of small ones that march to and fro.</summary>
public sealed class KRTWinningAnimationSpaceInvaders : KRTWinningAnimationCascade
{
    private const int MAX_ENEMIES = 30, MAX_ROWS = 4, MAX_BULLETS = 50;
    private const float ENEMY_SCALE = 0.5f, PLAYER_SCALE = 0.8f, BULLET_SCALE = 0.1f, PLAYER_SHOOT_TIME_OFFSET = 0.25f, GRID = 0.625f, MAX_TIME = 5,
        ENEMY_Y_SPEED = 0.1f, ENEMY_X_SPEED_DELTA = 0.001f, FRAME_RATE = 60, HIT_WIDTH = 0.6f;

    // The enemies row by row, then the bullets, then the ship.
    private readonly List<KRTWinningAnimationCardDestination> enemyCards = [], playerCards = [], firedBullets = [];
    private readonly Queue<KRTWinningAnimationCardDestination> readyBullets = [];
    private readonly HashSet<KRTWinningAnimationCardDestination> disabledCards = [];
    private Transform? enemyContainer;
    private Vector3 enemyContainerCenter;
    private int enemyRowCount, enemyColCount;
    private float spaceBetweenColumns, spaceBetweenRows, enemyContainerLeftBorder, enemyContainerRightBorder, enemyXSpeed, playerCenter,
        playerDestination, timeSinceLastShot;
    private bool enemyMovingRight = true, playerMovingRight = true;

    public KRTWinningAnimationSpaceInvaders(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        autoAdjustCoordScale = false;
        (beginDuration, beginInBetweenCardDelay, beginCardDuration, endDuration) = (1, 0.01f, 0.3f, 0.5f);
    }

    public override bool centerOnRectParameters { get => false; set { } }

    public override void Initialize(IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        cardDestinations = [];
        SetUpEnemies();
        SetUpPlayer();
    }

    protected override void BeginAnimation()
    {
        base.BeginAnimation();
        enemyContainer = new SceneObject("enemyContainer", containerObject).Transform;
        enemyContainer.LocalPosition = enemyContainerCenter;
        foreach (KRTWinningAnimationCardDestination enemy in enemyCards)
            enemy.destination!.Object.SetParent(enemyContainer.Object, keepWorld: true);
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        // Speeds are ways in a sixtieth of a second.
        float frames = delta * FRAME_RATE;
        UpdateEnemy(frames);
        UpdatePlayer(frames);
        UpdateBullets(frames);
        timeSinceLastShot += delta;
        if (timeSinceLastShot > PLAYER_SHOOT_TIME_OFFSET && readyBullets.TryDequeue(out KRTWinningAnimationCardDestination? bullet))
        {
            firedBullets.Add(bullet);
            timeSinceLastShot = 0;
        }
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        Vector3 way = Vector3.UnitX * 2 * screenRect.Width;
        if (playerCards.Contains(place) || firedBullets.Contains(place))
            way = Vector3.UnitY * (screenRect.Height + 2 * cardRect.Height);
        else if (cardDestinations.IndexOf(place) / enemyColCount % 2 != 0)
            way = -way;
        if (readyBullets.Contains(place))
            card.LocalScale = Vector3.Zero;
        AnimateToPosition(card.LocalPosition, card.LocalPosition + way, card, endDuration, 0);
    }

    private void SetUpEnemies()
    {
        enemyCards.Clear();
        (spaceBetweenColumns, spaceBetweenRows) = (GRID * cardRect.Width, GRID * cardRect.Height);
        enemyXSpeed = playfieldRect.Width / 180;
        enemyColCount = Math.Max(1, (int)(playfieldRect.Width / (2 * spaceBetweenColumns)));
        enemyRowCount = Math.Clamp(MAX_ENEMIES / enemyColCount, 1, MAX_ROWS);
        float half = spaceBetweenColumns * enemyColCount / 2, top = playfieldRect.Top - cardRect.Height / 4;
        enemyContainerLeftBorder = playfieldRect.X + half + cardRect.Width / 4;
        enemyContainerRightBorder = playfieldRect.Right - half + cardRect.Width / 4;
        enemyContainerCenter = new Vector3(playfieldRect.Center.X, top - spaceBetweenRows * enemyRowCount / 2, 0);
        for (int i = 0; i < enemyRowCount * enemyColCount; i++)
        {
            var (row, column) = Math.DivRem(i, enemyColCount);
            Add(enemyCards, i, $"Row{row}Col{column}", ENEMY_SCALE, enemyContainerLeftBorder + column * spaceBetweenColumns, top - row * spaceBetweenRows);
        }
    }

    private void SetUpPlayer()
    {
        int enemies = enemyCards.Count, bullets = Math.Min(MAX_BULLETS, cards.Count - enemies - 2);
        performanceDuration = MathF.Min(MAX_TIME, PLAYER_SHOOT_TIME_OFFSET * bullets);
        playerCenter = playfieldRect.Center.X;
        playerCards.Clear();
        readyBullets.Clear();
        for (int i = 0; i < bullets; i++)
            readyBullets.Enqueue(Add(null, enemies + 2 + i, $"Bullet{i + 4}", BULLET_SCALE, playerCenter, playfieldRect.Y + 0.75f * cardRect.Height));
        Add(playerCards, enemies + 1, "PlayerWings", PLAYER_SCALE, playerCenter, playfieldRect.Y + 0.4f * cardRect.Width).rotation =
            Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        Add(playerCards, enemies, "PlayerBody", PLAYER_SCALE, playerCenter, playfieldRect.Y + 0.4f * cardRect.Height);
        ChoosePlayerDestination();
    }

    private KRTWinningAnimationCardDestination Add(
        List<KRTWinningAnimationCardDestination>? group, int card, string name, float scale, float x, float y)
    {
        var place = new KRTWinningAnimationCardDestination(cards[card], name) { position = new Vector3(x, y, 0), scale = new Vector3(scale, scale, 1) };
        cardDestinations.Add(place);
        group?.Add(place);
        return place;
    }

    private void ChoosePlayerDestination() =>
        playerDestination = RandomBetween(0, enemyContainerRightBorder - playfieldRect.Center.X) * (playerMovingRight ? 1 : -1);

    private void UpdateEnemy(float frames)
    {
        enemyContainerCenter += new Vector3(enemyMovingRight ? enemyXSpeed : -enemyXSpeed, -ENEMY_Y_SPEED * unit, 0) * frames;
        enemyContainer!.LocalPosition = enemyContainerCenter;
        if (enemyContainerCenter.X > enemyContainerRightBorder)
            enemyMovingRight = false;
        else if (enemyContainerCenter.X < enemyContainerLeftBorder)
            enemyMovingRight = true;
        enemyXSpeed += ENEMY_X_SPEED_DELTA * unit * frames;
    }

    private void UpdatePlayer(float frames)
    {
        playerCenter += playfieldRect.Width / 120 * (playerMovingRight ? frames : -frames);
        foreach (KRTWinningAnimationCardDestination part in playerCards)
            part.destination!.LocalPosition = part.destination.LocalPosition with { X = playerCenter };
        if (playerMovingRight ? playerCenter < playerDestination : playerCenter > playerDestination)
            return;
        playerMovingRight = !playerMovingRight;
        ChoosePlayerDestination();
    }

    private void UpdateBullets(float frames)
    {
        foreach (KRTWinningAnimationCardDestination bullet in readyBullets)
            bullet.destination!.LocalPosition = bullet.destination.LocalPosition with { X = playerCenter };
        foreach (KRTWinningAnimationCardDestination bullet in firedBullets)
        {
            if (disabledCards.Contains(bullet))
                continue;
            Transform node = bullet.destination!;
            node.LocalPosition += Vector3.UnitY * playfieldRect.Height / FRAME_RATE * frames;
            float height = node.LocalPosition.Y + BULLET_SCALE * cardRect.Height -
                (0.5f * cardRect.Height + enemyContainerCenter.Y - spaceBetweenRows * enemyRowCount / 2);
            if (height <= 0)
                continue;
            int row = enemyRowCount - 1 - (int)(height / spaceBetweenRows);
            if (row < 0)
                Disable(bullet);
            else if (FindHit(row, node.Position.X) is { } enemy)
            {
                Disable(enemy);
                Disable(bullet);
            }
        }
    }

    private KRTWinningAnimationCardDestination? FindHit(int row, float x)
    {
        for (int i = row * enemyColCount; i < (row + 1) * enemyColCount; i++)
        {
            if (!disabledCards.Contains(enemyCards[i]) && MathF.Abs(enemyCards[i].destination!.Position.X - x) < HIT_WIDTH * cardRect.Width)
                return enemyCards[i];
        }
        return null;
    }

    private void Disable(KRTWinningAnimationCardDestination place)
    {
        place.destination!.LocalScale = Vector3.Zero;
        disabledCards.Add(place);
    }
}
