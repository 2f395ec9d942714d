/*
 * Plays a self-running game in which a ball knocks cards out of a grid and a paddle follows it.
 * Initialize lays out the grid, the paddle and the ball as destinations in table coordinates, and
 * the base class flies the cards there. Each performance frame then moves the ball, which may
 * bounce, hit a brick or restart, and after it the paddle, which chases the ball's new place. At
 * the end MoveCardToEndPosition sends each card off by its role.
 */
namespace KRT.Common;

/// <summary>A winning animation: a ball clears rows of small cards, and a sideways card acts as the paddle.</summary>
public sealed class KRTWinningAnimationBreakout : KRTWinningAnimationCascade
{
    /// <summary>
    /// With the paddle and ball, 20 bricks make 22 cards. The last starts flying after 21 * 0.019
    /// seconds and takes 0.6, so it lands at 0.999, just inside the 1 second begin phase.
    /// </summary>
    private const int MAX_BRICKS = 20, MAX_ROWS = 3;
    private const float BALL_SCALE = 0.5f, FRAME_RATE = 60, SPREAD = 0.5f;

    // The factors applied to the ball's horizontal speed by successive hits. Later hits do not change its direction.
    private static readonly int[] s_ballDirections = [1, -1, 1, -1, 1, 1, -1, 1];

    private KRTWinningAnimationCardGrid bricks = null!;
    private KRTWinningAnimationCardDestination ballCard = null!, playerCard = null!;
    private int hits;
    private float ballSpeedHorizontal, playerSpeed;
    private bool moveUp = true;

    public KRTWinningAnimationBreakout(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        autoAdjustCoordScale = false;
        (beginDuration, performanceDuration, endDuration) = (1, 5.5f, 0.5f);
    }

    public override bool centerOnRectParameters { get => false; set { } }

    // The height above the paddle in which it catches the ball.
    private float playerBallWidthOffset => 0.75f * cardRect.Width;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        bricks = new KRTWinningAnimationCardGrid(playfieldRect, cardRect, MAX_BRICKS, MAX_ROWS);
        // For a playfield 1000 wide and cards 80 wide, cells are 50 wide and there are 10 columns,
        // whose centres run from 310 to 760 from the left edge.
        bricks.Fill(cards, playfieldRect.X + bricks.width / 2 + 0.75f * cardRect.Width);
        cardDestinations = [.. bricks.places];
        var start = new Vector3(playfieldRect.Center.X, playfieldRect.Y + cardRect.Width, 0);
        playerCard = SetUpGameCard(bricks.places.Count + 1, start, 1);
        ballCard = SetUpGameCard(bricks.places.Count + 2, start, BALL_SCALE);
        int direction = Engine.Random.Next(2) == 0 ? 1 : -1;
        float spread = RandomBetween(-SPREAD, SPREAD) * unit;
        ballSpeedHorizontal = direction * playfieldRect.Width / 180 + spread;
        // The direction cancels out of the main term, so the paddle's speed stays near width / 180
        // either way. With width 1800, direction -1 and spread 2, the ball gets -8 and the paddle
        // 6.
        playerSpeed = direction * (ballSpeedHorizontal + spread);
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        // Speeds are distances per 1/60 second.
        float frames = delta * FRAME_RATE;
        UpdateBall(frames);
        UpdatePlayer(frames);
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        Vector3 way;
        // The ball and paddle are not in the grid, so they must be picked out before it is asked
        // for a row's direction.
        if (place == ballCard)
            way = Vector3.UnitY * (playfieldRect.Height + 2 * cardRect.Height);
        else if (place == playerCard)
            way = Vector3.UnitX * (playfieldRect.Width + 2 * cardRect.Width);
        else
            way = bricks.GetExitDirection(place) * 2 * playfieldRect.Width;
        AnimateToPosition(card.LocalPosition, card.LocalPosition + way, card, endDuration, 0);
    }

    private KRTWinningAnimationCardDestination SetUpGameCard(int card, Vector3 position, float scale)
    {
        var place = new KRTWinningAnimationCardDestination(cards[card], $"Card# {card}")
        {
            position = position,
            scale = new Vector3(scale, scale, 1),
            rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2),
        };
        cardDestinations.Add(place);
        return place;
    }

    private void UpdateBall(float frames)
    {
        Transform ball = ballCard.destination!, player = playerCard.destination!;
        float rise = playfieldRect.Height / FRAME_RATE;
        ball.LocalPosition += new Vector3(ballSpeedHorizontal, moveUp ? rise : -rise, 0) * frames;
        Vector3 place = ball.Position, paddle = player.Position;
        // Both cards lie sideways and the ball is half size, so they touch within 1/2 + 1/4 of a
        // card's width vertically and of its height horizontally.
        if (place.Y - paddle.Y < playerBallWidthOffset && MathF.Abs(place.X - paddle.X) < 0.75f * cardRect.Height)
            moveUp = true;
        if (place.Y - paddle.Y < -cardRect.Height)
        {
            ResetBall();
            place = ball.Position;
        }
        // Reverse only a ball that is moving outwards: it may need more frames to get back inside than it took to leave.
        if (place.X + cardRect.Height / 4 > playfieldRect.Right)
            ballSpeedHorizontal = -MathF.Abs(ballSpeedHorizontal);
        else if (place.X - cardRect.Height / 4 < playfieldRect.X)
            ballSpeedHorizontal = MathF.Abs(ballSpeedHorizontal);
        if (place.Y + cardRect.Width / 4 > playfieldRect.Top)
            moveUp = false;
        else if (place.Y < playfieldRect.Y)
            moveUp = true;
        HitBrick(place);
    }

    private void HitBrick(Vector3 ball)
    {
        // The grid wants a height above its lower edge. With two rows of 70, a ball at 100 is in
        // the upper row and one at 50 in the lower.
        if (bricks.FindHit(ball.Y - (bricks.top - bricks.height), ball.X, cardRect.Width) is not { } brick)
            return;
        bricks.KnockOut(brick);
        moveUp = false;
        if (hits < s_ballDirections.Length)
            ballSpeedHorizontal *= s_ballDirections[hits++];
        float spread = RandomBetween(-SPREAD / 2, SPREAD / 2) * unit;
        ballSpeedHorizontal += spread;
        playerSpeed += spread;
    }

    private void UpdatePlayer(float frames)
    {
        Transform player = playerCard.destination!;
        float away = ballCard.destination!.LocalPosition.X - player.LocalPosition.X, way = MathF.Max(0, playerSpeed) * frames;
        // The clamp stops the paddle at the ball: with a way of 10, a gap of 3 moves it 3 and a
        // gap of -30 moves it -10. Random changes could make playerSpeed negative, and Math.Clamp
        // throws if its limits are reversed, hence the floor of 0.
        player.LocalPosition += Vector3.UnitX * Math.Clamp(away, -way, way);
    }

    private void ResetBall()
    {
        moveUp = true;
        ballSpeedHorizontal = playerSpeed = playfieldRect.Width / 180 + RandomBetween(-SPREAD, SPREAD) * unit;
        Transform ball = ballCard.destination!;
        // Twice the catching height puts the ball clear of the paddle.
        ball.LocalPosition = new Vector3(
            playfieldRect.Center.X, playerCard.destination!.LocalPosition.Y + 2 * playerBallWidthOffset, ball.LocalPosition.Z);
    }
}
