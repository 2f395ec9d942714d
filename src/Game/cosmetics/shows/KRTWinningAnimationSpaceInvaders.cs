namespace KRT.Common;

/// <summary>A winning animation: a ship of two cards shoots at rows of small cards that march back and forth.</summary>
public sealed class KRTWinningAnimationSpaceInvaders : KRTWinningAnimationCascade
{
    private const int MAX_ENEMIES = 30, MAX_ROWS = 4, MAX_BULLETS = 50;
    private const float PLAYER_SCALE = 0.8f, BULLET_SCALE = 0.1f, PLAYER_SHOOT_TIME_OFFSET = 0.25f, MAX_TIME = 5,
        ENEMY_Y_SPEED = 0.1f, ENEMY_X_SPEED_DELTA = 0.001f, FRAME_RATE = 60, HIT_WIDTH = 0.6f;

    // The destinations are ordered: the enemies row by row, then the bullets, then the ship.
    private readonly List<KRTWinningAnimationCardDestination> playerCards = [], firedBullets = new(MAX_BULLETS);
    private readonly Queue<KRTWinningAnimationCardDestination> readyBullets = [];
    private readonly HashSet<KRTWinningAnimationCardDestination> spentBullets = new(MAX_BULLETS);
    private KRTWinningAnimationCardGrid enemies = null!;
    private Transform? enemyContainer;
    private Vector3 enemyContainerCenter;
    private float enemyContainerLeftBorder, enemyContainerRightBorder, enemyXSpeed, playerCenter, playerDestination, timeSinceLastShot;
    private bool enemyMovingRight = true, playerMovingRight = true;

    public KRTWinningAnimationSpaceInvaders(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        autoAdjustCoordScale = false;
        (beginDuration, beginInBetweenCardDelay, beginCardDuration, endDuration) = (1, 0.01f, 0.3f, 0.5f);
    }

    public override bool centerOnRectParameters { get => false; set { } }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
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
        foreach (KRTWinningAnimationCardDestination enemy in enemies.places)
            enemy.destination!.Object.SetParent(enemyContainer.Object, keepWorld: true);
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        // Speeds are distances per 1/60 second.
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
        Vector3 way = enemies.places.Contains(place)
            ? enemies.GetExitDirection(place) * 2 * screenRect.Width
            : Vector3.UnitY * (screenRect.Height + 2 * cardRect.Height);
        if (readyBullets.Contains(place))
            card.LocalScale = Vector3.Zero;
        AnimateToPosition(card.LocalPosition, card.LocalPosition + way, card, endDuration, 0);
    }

    private void SetUpEnemies()
    {
        enemies = new KRTWinningAnimationCardGrid(playfieldRect, cardRect, MAX_ENEMIES, MAX_ROWS);
        enemyXSpeed = playfieldRect.Width / 180;
        enemyContainerLeftBorder = playfieldRect.X + enemies.width / 2 + cardRect.Width / 4;
        enemyContainerRightBorder = playfieldRect.Right - enemies.width / 2 + cardRect.Width / 4;
        enemyContainerCenter = new Vector3(playfieldRect.Center.X, enemies.top - enemies.height / 2, 0);
        enemies.Fill(cards, enemyContainerLeftBorder);
        cardDestinations.AddRange(enemies.places);
    }

    private void SetUpPlayer()
    {
        int first = enemies.places.Count, bullets = Math.Min(MAX_BULLETS, cards.Count - first - 2);
        performanceDuration = MathF.Min(MAX_TIME, PLAYER_SHOOT_TIME_OFFSET * bullets);
        playerCenter = playfieldRect.Center.X;
        playerCards.Clear();
        readyBullets.Clear();
        float bulletY = playfieldRect.Y + 0.75f * cardRect.Height;
        for (int i = 0; i < bullets; i++)
            readyBullets.Enqueue(Add(null, first + 2 + i, $"Bullet{i + 4}", BULLET_SCALE, playerCenter, bulletY));
        Add(playerCards, first + 1, "PlayerWings", PLAYER_SCALE, playerCenter, playfieldRect.Y + 0.4f * cardRect.Width).rotation =
            Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        Add(playerCards, first, "PlayerBody", PLAYER_SCALE, playerCenter, playfieldRect.Y + 0.4f * cardRect.Height);
        ChoosePlayerDestination();
    }

    private KRTWinningAnimationCardDestination Add(
        List<KRTWinningAnimationCardDestination>? group, int card, string name, float scale, float x, float y)
    {
        var place = new KRTWinningAnimationCardDestination(cards[card], name)
        {
            position = new Vector3(x, y, 0),
            scale = new Vector3(scale, scale, 1),
        };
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
            if (spentBullets.Contains(bullet))
                continue;
            Transform node = bullet.destination!;
            node.LocalPosition += Vector3.UnitY * playfieldRect.Height / FRAME_RATE * frames;
            float height = node.LocalPosition.Y + BULLET_SCALE * cardRect.Height -
                (0.5f * cardRect.Height + enemyContainerCenter.Y - enemies.height / 2);
            if (enemies.IsAbove(height))
            {
                Spend(bullet);
            }
            else if (enemies.FindHit(height, node.Position.X, HIT_WIDTH * cardRect.Width) is { } enemy)
            {
                enemies.KnockOut(enemy);
                Spend(bullet);
            }
        }
    }

    private void Spend(KRTWinningAnimationCardDestination bullet)
    {
        bullet.destination!.LocalScale = Vector3.Zero;
        spentBullets.Add(bullet);
    }
}
