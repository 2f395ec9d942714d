/*
 * Checks the arithmetic of rectangles in two places: a child anchored in a parent of known size,
 * and a canvas that scales itself to the window. The first test reads its rows as text, compares
 * the child's corner and size with the expected rectangle, then writes the same rectangle back by
 * other properties and expects no movement. The second resizes the window and reads the canvas's
 * size, scale and bounds.
 */
namespace Wendrel.Tests;

public class RectTransformTests
{
    /// <summary>Parent of 1000 x 500 around its middle; columns: anchors, pivot, position, size delta, expected rectangle.</summary>
    [Theory]
    [InlineData("0.5 0.5 0.5 0.5", "0.5 0.5", "0 0", "200 100", "-100 -50 200 100")]
    [InlineData("0 0 1 1", "0.5 0.5", "0 0", "-40 -20", "-480 -240 960 480")]
    [InlineData("0 0 0 0", "0 0", "10 20", "100 100", "-490 -230 100 100")]
    [InlineData("1 1 1 1", "1 1", "-10 -20", "100 50", "390 180 100 50")]
    [InlineData("0.25 0 0.75 1", "0 1", "5 0", "10 0", "-245 -250 510 500")]
    public void Anchors_pivot_and_offsets_make_the_rectangle(string anchors, string pivot, string position, string delta, string expected)
    {
        using var test = EngineTest.Start(static () => { });
        float[] a = Numbers(anchors), p = Numbers(pivot), q = Numbers(position), s = Numbers(delta), e = Numbers(expected);
        RectTransform parent = new SceneObject("parent", Canvas.Create("canvas", 0).Object).Rect;
        parent.SizeDelta = new Vector2(1000, 500);
        RectTransform rect = new SceneObject("rect", parent.Object).Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(a[0], a[1]), new Vector2(a[2], a[3]), new Vector2(p[0], p[1]));
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(q[0], q[1]), new Vector2(s[0], s[1]));

        // Going to world space and back into the parent's cancels the canvas scale. In the last
        // row the anchors span 0.25 to 0.75 of 1000, which is 500, and the delta makes it 510;
        // with the pivot at the left edge, x is -250 + 5 = -245.
        Vector3 corner = parent.ToLocal(rect.ToWorld(new Vector3(rect.Area.Min, 0)));
        Assert.Equal(expected, $"{MathF.Round(corner.X)} {MathF.Round(corner.Y)} {rect.Width} {rect.Height}");

        // Offsets and size are other ways to say the same.
        Vector2 low = rect.LowOffset, high = rect.HighOffset;
        (rect.LowOffset, rect.HighOffset) = (low, high);
        rect.SetSize(new Vector2(e[2], e[3]));
        rect.SetPivot(new Vector2(0.3f, 0.9f), keepPlace: true);
        Assert.True(Vector3.Distance(corner, parent.ToLocal(rect.ToWorld(new Vector3(rect.Area.Min, 0)))) < 0.01f);
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(700, 1500)]
    public void A_canvas_is_2048_units_across_the_short_side(int width, int height)
    {
        Canvas canvas = null!;
        using var test = EngineTest.Start(() => canvas = Canvas.Create("canvas", 0));
        // The canvases have the new size before the listeners are called.
        Vector2 heard = default;
        Window.Resized.Add(() => heard = canvas.Rect.Size);
        test.Resize(width, height);
        Assert.Equal(2048, MathF.Round(Math.Min(canvas.Rect.Width, canvas.Rect.Height)));
        // For 700 x 1500 the scale is 700 / 2048, about 0.34, and the long side comes to about
        // 4389 units.
        Assert.Equal(Math.Min(width, height) / 2048f, canvas.Scale);
        if ((width, height) != (1280, 800))
            Assert.Equal(canvas.Rect.Size, heard);
        // Contains takes screen pixels, not canvas units.
        Assert.True(canvas.Rect.Contains(new Vector2(1, 1)) && canvas.Rect.Contains(new Vector2(width - 1, height - 1)));
        Assert.False(canvas.Rect.Contains(new Vector2(width + 1, 5)));
    }

    private static float[] Numbers(string text) => [.. text.Split(' ').Select(float.Parse)];
}
