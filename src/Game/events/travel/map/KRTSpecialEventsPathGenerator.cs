using KRT.Common;

namespace KRT.SpecialEvents;

/// <summary>
/// Builds the mesh of the dashed path on a special event map: short strips (pips) that follow the curve. Only the part between two path
/// positions is drawn, so moving the end animates the progress.
/// </summary>
public class KRTSpecialEventsPathGenerator : Graphic
{
    /// <param name="pathPoint">The point in map coordinates.</param>
    /// <param name="samplePointValue">The position on the path, from 0 to 1.</param>
    public readonly record struct PathPointVertexInfo(Vector2 pathPoint, float samplePointValue);

    private static readonly Vector2 s_dashPixels = new(20, 44);

    private const string INVALID_PATH = "KRTSpecialEventsPathGenerator.SetPathPoints - This will result in an invalid path";

    private List<PathPointVertexInfo[]> pathPoints = [];
    private float scaleAdjustedPipWidth;

    /// <summary>The number of dashes along the whole path.</summary>
    public int numberOfPips = 80;

    /// <summary>The number of points sampled per dash, so that it bends with the path.</summary>
    public int numberOfPointsPerPip = 4;

    /// <summary>Half the width of a dash.</summary>
    public float pipWidthScale = 5;

    /// <summary>The gap between dashes, as a fraction of a dash's length.</summary>
    public float pipGapLengthScale = 0.6f;

    /// <summary>The sprite of one dash, drawn upright.</summary>
    public Sprite pathTexture = null!;

    /// <summary>The path position where the drawn part begins. Call <see cref="Graphic.Changed"/> after changing it.</summary>
    public float pathStartSamplePoint { get; set; }

    public float pathEndSamplePoint { get; set; }

    /// <summary>Samples the points of all dashes from a path.</summary>
    public void SetPathPoints(KRTBezierPath path, float scale)
    {
        scaleAdjustedPipWidth = pipWidthScale * scale;
        int pips = numberOfPips, points = numberOfPointsPerPip;
        float gap = pipGapLengthScale, total = gap * pips + pips - gap;
        if (total <= 0 || points == 1)
        {
            KRTLogger.LogError("KRTSpecialEventsPathGenerator.SetPathPoints - This will cause a divide by zero or a negative pip length");
            return;
        }
        float length = 1 / total, step = length / (points - 1);
        if (gap * length >= 1 || step <= 0)
        {
            KRTLogger.LogError(INVALID_PATH);
            return;
        }
        try
        {
            var sampled = new List<PathPointVertexInfo[]>(Math.Max(0, pips));
            for (int i = 0; i < pips; i++)
            {
                var pip = new PathPointVertexInfo[points];
                for (int j = 0; j < points; j++)
                {
                    float place = i * (length + gap * length) + j * step;
                    Vector3 point = path.GetPointOnPath(place);
                    pip[j] = new PathPointVertexInfo(new Vector2(point.X, point.Y), place);
                }
                sampled.Add(pip);
            }
            pathPoints = sampled;
        }
        catch (Exception e)
        {
            KRTLogger.LogErrorFormat("KRTSpecialEventsPathGenerator.SetPathPoints - {0}", e.Message);
        }
    }

    /// <summary>Sets the part of the path to draw and marks the mesh for rebuilding.</summary>
    public void ForceMeshRedraw(float start, float end)
    {
        pathStartSamplePoint = start;
        pathEndSamplePoint = end;
        Changed();
    }

    /// <summary>The right and left vertex of a dash at one of its points, seen in the path's direction.</summary>
    public (Vector2 Right, Vector2 Left) GetVertexCoordinatesForPoint(int pip, int point)
    {
        if (pip < 0 || pip >= pathPoints.Count || point < 0 || point >= pathPoints[pip].Length)
            return default;
        PathPointVertexInfo[] points = pathPoints[pip];
        Vector2 at = points[point].pathPoint, direction = default;
        if (point < points.Length - 1)
            direction += points[point + 1].pathPoint - at;
        if (point > 0)
            direction += at - points[point - 1].pathPoint;
        if (direction != default)
            direction = Vector2.Normalize(direction);
        Vector2 half = new Vector2(-direction.Y, direction.X) * scaleAdjustedPipWidth;
        return (at - half, at + half);
    }

    protected override Patch GetPatch(Vector2 pixels) => pathTexture.At(s_dashPixels);

    protected override void Build(Mesh mesh)
    {
        for (int i = 0; i < pathPoints.Count; i++)
        {
            PathPointVertexInfo[] pip = pathPoints[i];
            for (int j = 0; j < pip.Length - 1; j++)
            {
                if (pip[j].samplePointValue < pathStartSamplePoint || pip[j].samplePointValue > pathEndSamplePoint)
                    continue;
                var from = GetVertexCoordinatesForPoint(i, j);
                var to = GetVertexCoordinatesForPoint(i, j + 1);
                float low = j / (pip.Length - 1f), high = (j + 1) / (pip.Length - 1f);
                int first = AddVertex(from.Right, 0, low);
                AddVertex(to.Right, 0, high);
                AddVertex(from.Left, 1, low);
                AddVertex(to.Left, 1, high);
                mesh.Triangle(first, first + 2, first + 1);
                mesh.Triangle(first + 1, first + 2, first + 3);
            }
        }

        int AddVertex(Vector2 place, float u, float v) => mesh.Add(new Vector3(place, 0), new Vector2(u, v), Felt.Color.White);
    }
}
