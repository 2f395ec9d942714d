namespace KRT.Extensions;

/// <summary>Changes single values of one emitter's effect, without affecting other emitters.</summary>
public static class ParticleSystemExtensions
{
    // Gravity in canvas units per second squared: a card falls through the window in about two seconds.
    private const float FALL = 900;

    public static void SetParticleShapeRadius(this Emitter emitter, float radius) =>
        emitter.Effect = emitter.Effect with { Radius = radius };

    /// <summary>1 is normal gravity, 0 is no gravity.</summary>
    public static void SetGravityMultiplierModifier(this Emitter emitter, float modifier) =>
        emitter.Effect = emitter.Effect with { Gravity = -FALL * modifier };

    public static void SetStartSize(this Emitter emitter, Vector2 range) =>
        emitter.Effect = emitter.Effect with { Size = new FloatRange(range.X, range.Y) };

    public static void SetStartSpeed(this Emitter emitter, Vector2 range) =>
        emitter.Effect = emitter.Effect with { Speed = new FloatRange(range.X, range.Y) };
}
