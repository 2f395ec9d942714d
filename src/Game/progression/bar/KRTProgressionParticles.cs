namespace KRT.UI;

/// <summary>The coins that fly into the bar.</summary>
public class KRTProgressionParticles : Component
{
    public const int MAX_PARTICLE_SOUNDS_COUNT = 7;

    /// <summary>Seconds of one flight.</summary>
    public float particleLifetime = 0.8f;

    /// <summary>Seconds in which all of them start.</summary>
    public float animationSpawnDuration = 0.8f;

    /// <summary>How far a path may bend to the side.</summary>
    public float travelPerpindicularOffset = 400;

    public bool forcePerpindicularOffsetUnsigned;
    public float experiencePointsPerParticle = 10;
    public int maxParticlesCount = 20;
    public int minParticlesCount = 1;

    /// <summary>Makes one coin.</summary>
    public Template particleTemplate = null!;

    public RectTransform destinationTransform = null!;
    public Curve particleScaleCurve = Curve.Parse("0:0.4 0.2:1 0.85:1 1:0.5");
    public Curve particlePositionCurve = Curve.Parse("0:0 1:1");
}
