namespace KRT.Common;

/// <summary>A Bézier curve with zero, one or two control points. Time runs from 0 to 1.</summary>
public sealed class KRTBezierCurve
{
    private readonly Vector3 _start, _controlOne, _controlTwo, _end;

    // Linear and quadratic curves are stored as the equivalent cubic curve.

    public KRTBezierCurve(Vector3 start, Vector3 end)
        : this(start, Vector3.Lerp(start, end, 1 / 3f), Vector3.Lerp(start, end, 2 / 3f), end) { }

    public KRTBezierCurve(Vector3 start, Vector3 control, Vector3 end)
        : this(start, Vector3.Lerp(start, control, 2 / 3f), Vector3.Lerp(end, control, 2 / 3f), end) { }

    public KRTBezierCurve(Vector3 start, Vector3 controlOne, Vector3 controlTwo, Vector3 end)
    {
        _start = start;
        _controlOne = controlOne;
        _controlTwo = controlTwo;
        _end = end;
    }

    /// <summary>The point at a time, which is clamped to the range from 0 to 1.</summary>
    public Vector3 this[float time] => GetPointAlongCurve(Math.Clamp(time, 0, 1));

    public Vector3 GetStartPoint() => _start;

    public Vector3 GetEndPoint() => _end;

    /// <summary>Times outside 0 to 1 extrapolate the curve.</summary>
    public Vector3 GetPointAlongCurve(float time)
    {
        float left = 1 - time;
        return left * left * left * _start + 3 * left * left * time * _controlOne +
            3 * left * time * time * _controlTwo + time * time * time * _end;
    }

    /// <summary>The derivative at a time; not normalised.</summary>
    public Vector3 GetTangentAlongCurve(float time)
    {
        float left = 1 - time;
        return 3 * left * left * (_controlOne - _start) + 6 * left * time * (_controlTwo - _controlOne) +
            3 * time * time * (_end - _controlTwo);
    }

    /// <summary>
    /// The straight-line distance from start to end, not the arc length. Checkpoints on paths are placed by this measure.
    /// </summary>
    public float GetLengthOfCurve() => Vector3.Distance(_start, _end);
}
