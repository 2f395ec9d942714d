namespace KRT.Common;

/// <summary>A thrown card: it falls, and bounces off the bottom and the sides of the screen.</summary>
/// <param name="popDelay">The delay before it starts moving, in seconds.</param>
internal sealed class KRTWinningAnimationProjectile(KRTWinningAnimationCardDestination target, Vector2 velocity, float popDelay)
{
    private const float BOUNCE_DECAY = 0.8f, GRAVITY_HEIGHT_MODIFIER = 1.5f;

    private Vector2 _velocity = velocity;
    private float _popDelay = popDelay;

    /// <summary>A card that waits for its <see cref="Throw"/>.</summary>
    public KRTWinningAnimationProjectile(KRTWinningAnimationCardDestination target) : this(target, Vector2.Zero, float.MaxValue) { }

    public void Throw(Vector2 speed, float delay) => (_velocity, _popDelay) = (speed, delay);

    public void Move(float delta, Rect screenRect, Rect cardRect)
    {
        _popDelay -= delta;
        if (_popDelay > 0)
            return;
        Vector2 half = cardRect.Size / 2;
        Transform node = target.destination!;
        Vector3 place = node.Position + new Vector3(_velocity * delta, 0);
        float left = screenRect.X + half.X, right = screenRect.Right - half.X, floor = screenRect.Y + half.Y;
        if (place.X < left || place.X > right)
        {
            _velocity.X = -_velocity.X;
            place.X = Math.Clamp(place.X, left, right);
        }
        if (place.Y < floor)
        {
            _velocity *= new Vector2(BOUNCE_DECAY, -BOUNCE_DECAY);
            place.Y = floor;
        }
        node.Position = place;
        _velocity.Y -= GRAVITY_HEIGHT_MODIFIER * screenRect.Height * delta;
    }
}
