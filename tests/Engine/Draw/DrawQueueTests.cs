/*
 * Checks how many pixels of an earlier call the queue counts as hidden by later quads, and how it
 * packs quads into index ranges. The hiding tests put a table over the full area, then a panel or
 * border on top, and ask for what is left visible of call 0. A pixel that the upper quad fills
 * just partly, or with anything translucent, has to stay visible. The texture's opaque part is set
 * before the panel is added, as the panel's call depends on it.
 */
namespace Wendrel.Tests;

/// <summary>The drawing that the queue saves the renderer, on a table of 400 x 200 pixels with things over it.</summary>
public class DrawQueueTests
{
    private const uint White = uint.MaxValue;

    private static readonly Rect s_table = new(0, 0, 400, 200), s_panel = new(100, 50, 200, 100);

    /// <summary>
    /// xUnit makes a new instance for each case, so queue and texture start empty and the table is
    /// call 0.
    /// </summary>
    private readonly DrawQueue _queue = new() { Size = s_table.Size };
    private readonly OpaqueParts _texture = new(100, 100);
    private readonly DrawCall _call = new(Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, 400, 0, 200, -1, 1), Texture: 1);

    [Theory]
    [InlineData("opaque", 200 * 100)]
    [InlineData("between pixels", 199 * 99)]
    [InlineData("clipped", 50 * 100)]
    [InlineData("opaque in its lower part", 200 * 59)]
    [InlineData("painted over", 0)]
    [InlineData("translucent", 0)]
    [InlineData("slanted", 0)]
    [InlineData("seen from behind", 0)]
    [InlineData("in perspective", 0)]
    public void A_panel_hides_only_the_pixels_that_it_surely_fills(string panel, int hidden)
    {
        Add(_call, Quad(s_table, White));
        // The texture's 100 rows lie on the panel's 100 pixel rows. With 60 of them opaque, 59
        // pixel rows count as hidden, as the row at the edge of the opaque part is in doubt.
        _texture.Replace(new Rect(0, 0, 100, 100), new Rect(0, 0, 100, panel == "opaque in its lower part" ? 60 : 100));
        if (panel == "painted over")
            _texture.Replace(new Rect(90, 90, 5, 5), opaque: default);
        // Moved by half a pixel, the panel spans 100.5 to 300.5, which holds 199 whole columns,
        // and likewise 99 rows. A negative width swaps left and right and so turns the quad's face
        // away.
        Vertex[] quad = panel switch
        {
            "between pixels" => Quad(s_panel with { X = 100.5f, Y = 50.5f }, White),
            "translucent" => Quad(s_panel, 0xFEFEFEFE),
            "seen from behind" => Quad(s_panel with { X = s_panel.Right, Width = -s_panel.Width }, White),
            _ => Quad(s_panel, White),
        };
        if (panel == "slanted")
            quad[1] = quad[1] with { Position = quad[1].Position + Vector3.UnitX };
        Add(_call with { Clip = panel == "clipped" ? new Rect(0, 0, 150, 200) : null, Perspective = panel == "in perspective" }, quad);

        var whole = new Region();
        whole.Add(s_table);
        Assert.Equal(whole.Pixels - hidden, _queue.Visible(0, whole).Pixels);
        Assert.Equal(whole.Pixels - hidden, _queue.VisibleClearArea(whole).Pixels);
        // 50 x 100 is what the clip at x = 150 leaves of the panel, the smallest case.
        if (panel != "seen from behind")
            Assert.True(_queue.Visible(1, whole).Pixels >= 50 * 100, "the panel hides itself");
    }

    [Theory]
    [InlineData(104.5f, 100, White, 200 * 100)]
    [InlineData(103.5f, 100, White, 195 * 100)]
    [InlineData(104.5f, 90, White, 195 * 100)]
    [InlineData(104.5f, 100, 0xFEFEFEFE, 195 * 100)]
    public void A_narrow_border_hides_pixels_only_if_it_is_opaque_and_joins_its_panel(float right, float height, uint color, int hidden)
    {
        Add(_call, Quad(s_table, White));
        _texture.Replace(new Rect(0, 0, 100, 100), new Rect(0, 0, 100, 100));
        // The panel alone starts at 104.5 and fills columns 105 to 299, which makes 195. A border
        // that ends at 104.5 with equal height completes column 104, and all 200 count.
        Add(_call, [.. Quad(new Rect(100, 50, right - 100, height), color), .. Quad(new Rect(104.5f, 50, 195.5f, 100), White)]);

        var whole = new Region();
        whole.Add(s_table);
        Assert.Equal(whole.Pixels - hidden, _queue.Visible(0, whole).Pixels);
    }

    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 12)]
    public void A_quad_that_faces_away_is_sent_only_if_both_sides_are_drawn(bool bothSides, int indices)
    {
        Vertex[] back = Quad(s_panel with { X = s_panel.Right, Width = -s_panel.Width }, White);
        Add(_call with { BothSides = bothSides }, [.. back, .. Quad(s_panel, White)]);
        Assert.Equal(indices, Assert.Single(_queue.Ranges.ToArray()).Indices);
        // The quad in front has corners 4 to 7, so its triangles must come through unchanged and
        // last.
        Assert.Equal([4, 5, 6, 4, 6, 7], _queue.Indices[^6..].ToArray());
    }

    [Fact]
    public void Particles_of_many_colors_stay_one_call_and_only_a_large_one_gets_its_own()
    {
        Vertex[] sparks = [.. Enumerable.Range(1, 100).SelectMany(static i => Quad(new Rect(i, i, 8, 8), (uint)i))];
        Add(_call, [.. sparks, .. Quad(s_panel, 0x40404040), .. sparks]);
        // A null tint marks a range of mixed colors. 201 quads end up in four ranges.
        Assert.Equal([1, null, 0x40404040, null], _queue.Ranges.ToArray().Select(static range => range.Tint));
    }

    private void Add(DrawCall call, Vertex[] quads)
    {
        int[] corners = [0, 1, 2, 0, 2, 3];
        // Quad 1, for example, becomes 4, 5, 6, 4, 6, 7.
        ushort[] triangles = [.. Enumerable.Range(0, quads.Length / 4).SelectMany(i => corners.Select(corner => (ushort)(4 * i + corner)))];
        _queue.Add(call, quads, triangles, _texture);
    }

    private static Vertex[] Quad(Rect area, uint color)
    {
        Vector2[] uvs = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];
        return [.. uvs.Select(uv => new Vertex(new Vector3(area.Min + uv * area.Size, 0), uv, color, Glow: 0))];
    }
}
