/*
 * Strings curves together in the order added and maps a distance along the whole to one curve and
 * a time on it. The sampling methods rely on Find, which walks the curves and measures each by its
 * straight-line length. AddBezierCurve keeps the running total that Find scales by. Curves are not
 * checked to meet, so a gap becomes a jump in the sampled points.
 */
namespace KRT.Common;

/// <summary>A path of Bézier curves, sampled by a distance from 0 to 1. An empty path cannot be sampled.</summary>
public sealed class KRTBezierPath
{
    private readonly List<KRTBezierCurve> bezierCurves = [];

    public KRTBezierPath(params IEnumerable<KRTBezierCurve> curves)
    {
        foreach (KRTBezierCurve curve in curves)
            AddBezierCurve(curve);
    }

    public int totalCurves => bezierCurves.Count;

    public float totalCurveLength { get; private set; }

    public void AddBezierCurve(KRTBezierCurve curve)
    {
        bezierCurves.Add(curve);
        totalCurveLength += curve.GetLengthOfCurve();
    }

    public Vector3 GetPointOnPath(float distance)
    {
        (KRTBezierCurve curve, float time) = Find(distance);
        return curve.GetPointAlongCurve(time);
    }

    public Vector3 GetTangentAlongPath(float distance)
    {
        (KRTBezierCurve curve, float time) = Find(distance);
        return curve.GetTangentAlongCurve(time);
    }

    public void GetPointAndTanAlongPath(float distance, out Vector3 point, out Vector3 tangent)
    {
        (KRTBezierCurve curve, float time) = Find(distance);
        point = curve.GetPointAlongCurve(time);
        tangent = curve.GetTangentAlongCurve(time);
    }

    /// <summary>Evenly spaced points, including the start but not the end.</summary>
    public Vector2[] GetPointsAlongPath(int numberOfSamples)
    {
        var points = new Vector2[numberOfSamples];
        for (int i = 0; i < numberOfSamples; i++)
        {
            // Four samples lie at 0, 0.25, 0.5 and 0.75.
            Vector3 point = GetPointOnPath(i / (float)numberOfSamples);
            points[i] = new Vector2(point.X, point.Y);
        }
        return points;
    }

    // A point where two curves meet belongs to the first of them.
    private (KRTBezierCurve Curve, float Time) Find(float distance)
    {
        // With curve lengths 2 and 6, a distance of 0.5 gives 4; the first curve takes 2, and the
        // remaining 2 give a time of 1/3 on the second.
        float left = totalCurveLength * Math.Clamp(distance, 0, 1);
        int i = 0;
        for (; i < bezierCurves.Count - 1 && bezierCurves[i].GetLengthOfCurve() < left; i++)
            left -= bezierCurves[i].GetLengthOfCurve();
        float length = bezierCurves[i].GetLengthOfCurve();
        // A curve that ends where it starts has length 0; time 0 avoids dividing by it. Math.Min
        // absorbs a rounding remainder on the last curve.
        return (bezierCurves[i], length > 0 ? Math.Min(1, left / length) : 0);
    }
}
