namespace KRT.SpecialEvents;

/// <summary>The dashed line of a journey.</summary>
public class KRTSpecialEventsPathGenerator : Graphic
{
    /// <summary>Dashes along the whole way.</summary>
    public int numberOfPips = 80;

    /// <summary>A dash bends with the way: the points it is made of.</summary>
    public int numberOfPointsPerPip = 4;

    /// <summary>Half the width of a dash.</summary>
    public float pipWidthScale = 5;

    /// <summary>The gap, as a part of a dash's length.</summary>
    public float pipGapLengthScale = 0.6f;

    protected override void Build(Mesh mesh) { }
}
