namespace KRT.Common;

/// <summary>A straight line, or a curve bent by one or two control points. Time runs from 0 to 1.</summary>
public sealed class KRTBezierCurve
{
    private readonly Vector3 _start, _controlOne, _controlTwo, _end;

    // Lines and simple curves are kept as the cubic ones that run exactly like them.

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

    /// <summary>The point at a time within the curve's ends.</summary>
    public Vector3 this[float time] => GetPointAlongCurve(Math.Clamp(time, 0, 1));

    public Vector3 GetStartPoint() => _start;

    public Vector3 GetEndPoint() => _end;

    /// <summary>Beyond 0 and 1 the curve goes on.</summary>
    public Vector3 GetPointAlongCurve(float time)
    {
        float left = 1 - time;
        return left * left * left * _start + 3 * left * left * time * _controlOne + 3 * left * time * time * _controlTwo + time * time * time * _end;
    }

    /// <summary>Direction and speed; not of length 1.</summary>
    public Vector3 GetTangentAlongCurve(float time)
    {
        float left = 1 - time;
        return 3 * left * left * (_controlOne - _start) + 6 * left * time * (_controlTwo - _controlOne) + 3 * time * time * (_end - _controlTwo);
    }

    /// <summary>From start to end as the crow flies. Checkpoints on drawn paths are placed by this measure.</summary>
    public float GetLengthOfCurve() => Vector3.Distance(_start, _end);
}
