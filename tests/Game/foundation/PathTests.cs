/*
 * Checks that KRTBezierPathSVGParser turns the path data of a drawing into a KRTBezierPath, and
 * that the path can be walked by fractions of its length. Unsupported or broken drawings must give
 * null and not throw. The last test covers typed lookups in parsed JSON, which either throw or
 * give a default as the caller chooses.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class PathTests : IDisposable
{
    public void Dispose() => Felt.Engine.Reset();

    /// <summary>
    /// Y is negated, since it points down in a drawing: a line to 10 10 ends at -10. Lengths count
    /// each curve as the straight line between its ends, so the C row gives 10. In the row with h
    /// and V the steps are 0.5, 10 and 2.5, together 13, and the closing z adds no curve.
    /// </summary>
    [Theory]
    [InlineData("M 0 0 L 10 0 L 10 10", 2, 20, 10, -10)]
    [InlineData("m 1 1 l 2 2", 1, 2.8284f, 3, -3)]
    [InlineData("M0,0 10,10", 1, 14.1421f, 10, -10)]
    [InlineData("M 0 0 C 0 10 10 10 10 0", 1, 10, 10, 0)]
    [InlineData("M0 0h.5V-1e1v-2.5z", 3, 13, 0.5f, 12.5f)]
    [InlineData("M0 0Q5 5 10 0T20 0S25-5 30 0", 3, 30, 30, 0)]
    public void Paths_of_drawings(string data, int curves, float length, float endX, float endY)
    {
        KRTBezierPath path =
            KRTBezierPathSVGParser.CreateBezierPathFromTextAsset($"<svg xmlns='http://www.w3.org/2000/svg'><path d='{data}'/></svg>")!;
        Assert.Equal(curves, path.totalCurves);
        Assert.Equal(length, path.totalCurveLength, 0.001f);
        // Positions beyond 1 stop at the end of the path, so this is its last point.
        Vector3 end = path.GetPointOnPath(2);
        Assert.Equal(endX, end.X, 0.001f);
        Assert.Equal(endY, end.Y, 0.001f);
    }

    /// <summary>
    /// In turn: an arc, data that starts without a command, a path without data, a drawing without
    /// the SVG namespace, and text that is no XML.
    /// </summary>
    [Theory]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg'><path d='M 0 0 A 1 1 0 0 0 5 5'/></svg>")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg'><path d='5 5 L 1 1'/></svg>")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg'><path/></svg>")]
    [InlineData("<svg><path d='M 0 0 L 1 1'/></svg>")]
    [InlineData("no drawing")]
    public void Anything_else_is_reported_and_no_path(string text) =>
        Assert.Null(KRTBezierPathSVGParser.CreateBezierPathFromTextAsset(text));

    [Fact]
    public void A_path_is_walked_by_distance()
    {
        // The doubled space leaves an empty part after splitting, and the first line has no
        // length. Neither may upset the walk. Scaled by half, the other two lines are 10 long
        // each.
        KRTBezierPath path = KRTBezierPathSVGParser.CreateBezierPathFromPathPoints(
            "M 0 0 L 0 0  L 20 0 L 20 20".Split(' '), scaleFactor: 0.5f);
        // Three quarters of 20 is 15, which is 5 into the second line.
        Assert.Equal(new Vector3(10, -5, 0), path.GetPointOnPath(0.75f));
        Assert.Equal(Vector3.Zero, path.GetPointOnPath(-1));
        // Four points lie a quarter apart, at 0, 5, 10 and 15, so the end of the path is not among
        // them.
        Assert.Equal([0, 5, 10, 10], path.GetPointsAlongPath(4).Select(static point => point.X));
        path.GetPointAndTanAlongPath(0.25f, out _, out Vector3 tangent);
        // The tangent is not normalized: it has the length of its line.
        Assert.Equal(10, tangent.X, 0.001f);
    }

    [Fact]
    public void Json_lookups_tell_kinds_apart()
    {
        KRTUtil.JSonObjectDictionary json = KRTUtil.DeserializeJSonStringToDictionary(
            """{"n":7,"f":3.5,"s":"x","list":[1,2],"mixed":[1,"x"],"empty":[],"date":"3/2/2026","inner":{"n":1}}""")!;
        Assert.Equal(7, json.TryGetInt("n", throwOnError: true));
        Assert.Equal(5, json.TryGetInt("f", throwOnError: false, 5));
        Assert.Equal([1, 2], json.TryGetListOfInt("list", throwOnError: true));
        // One element of the wrong kind discards the whole list, and an empty list counts as
        // missing.
        Assert.Equal([9], json.TryGetListOfInt("mixed", throwOnError: false, [9]));
        Assert.Equal([9], json.TryGetListOfInt("empty", throwOnError: false, [9]));
        Assert.Equal(new DateTime(2026, 3, 2), json.TryGetDate("date", throwOnError: true));
        Assert.Equal(1, json.TryGetObjectDictionary("inner", throwOnError: true).TryGetInt("n", throwOnError: true));
        Assert.Contains("'Int64', not of type 'String'",
            Assert.Throws<InvalidDataException>(() => json.TryGetString("n", throwOnError: true)).Message, StringComparison.Ordinal);
        Assert.Null(KRTUtil.DeserializeJSonStringToDictionary("[1,2]"));
    }
}
