namespace KRT.Extensions;

/// <summary>Changes single values of the effect that an emitter plays; other emitters keep theirs.</summary>
public static class ParticleSystemExtensions
{
    // Downwards, in canvas units a second for each second: a card falls through the window in about two.
    private const float FALL = 900;

    public static void SetParticleShapeRadius(this Emitter emitter, float radius) => emitter.Effect = emitter.Effect with { Radius = radius };

    /// <summary>1 falls as things do, 0 floats.</summary>
    public static void SetGravityMultiplierModifier(this Emitter emitter, float modifier) =>
        emitter.Effect = emitter.Effect with { Gravity = -FALL * modifier };

    public static void SetStartSize(this Emitter emitter, Vector2 range) =>
        emitter.Effect = emitter.Effect with { Size = new FloatRange(range.X, range.Y) };

    public static void SetStartSpeed(this Emitter emitter, Vector2 range) =>
        emitter.Effect = emitter.Effect with { Speed = new FloatRange(range.X, range.Y) };
}
