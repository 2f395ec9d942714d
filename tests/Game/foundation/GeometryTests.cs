/*
 * Checks layout, picture and scene helpers by their numbers. Rectangles are built with Hang, which
 * measures from the top edge of the parent, so expected values can be worked out on paper.
 * Pictures are written to the engine's files and read back to look at their size or bytes. The
 * last tests cover meshes and the search for objects in a scene.
 */
using KRT.Common;
using KRT.Extensions;
using KRT.Extensions.EngineUI;

namespace Wendrel.Tests;

public sealed class GeometryTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The view is 300 high, the content 1000, so scrolling ends at 700, which is where an item at
    /// 900 stops. With the viewport size, the middle of the item at 400 + 50 goes to the middle of
    /// the view: 450 - 150 = 300.
    /// </summary>
    [Theory]
    [InlineData(400, false, 400)]
    [InlineData(0, false, 0)]
    [InlineData(900, false, 700)]
    [InlineData(400, true, 300)]
    public void An_item_is_scrolled_to_the_top_or_the_middle_within_the_content(int itemTop, bool useViewportSize, int expected)
    {
        RectTransform view = Hang(Canvas.Create("canvas", 0).Object, top: 0, height: 300);
        RectTransform content = Hang(view.Object, top: 0, height: 1000), item = Hang(content.Object, itemTop, height: 100);
        // Moves the pivot away from the top edge, so the result must not depend on where the item
        // has its pivot.
        item.SetPivotAndKeepPosition(new Vector2(0.5f));
        ScrollView scroll = view.Object.Add<ScrollView>();
        (scroll.Content, scroll.X, scroll.Y) = (content, false, true);
        Assert.Equal(expected, scroll.AutoPositionToItem(item, useViewportSize, Vector2.Zero).Y, 0.1);
        Assert.True(scroll.isItemVisible(item));
    }

    [Fact]
    public void Unknown_presets_change_nothing()
    {
        RectTransform rect = Hang(Canvas.Create("canvas", 0).Object, top: 0, height: 10);
        // Neither number is a defined preset. Anchor and pivot must keep the top centre that Hang
        // gave them.
        rect.SetAnchor((AnchorPreset)(-1));
        rect.SetPivot((PivotPreset)9);
        Assert.Equal((new Vector2(0.5f, 1), new Vector2(0.5f, 1)), (rect.AnchorMin, rect.Pivot));
    }

    [Fact]
    public void Screenshots_have_the_size_of_the_window_times_their_factor()
    {
        KRTUtil.TakeScreenshot("large", sizeFactor: 2);
        KRTUtil.TakeScreenshot(new SceneObject("camera").Add<Camera>(), "camera");
        using Bitmap large = Bitmap.Decode(Files.Read("large.png"))!, seen = Bitmap.Decode(Files.Read("camera.png"))!;
        Assert.Equal((2 * Window.Height, Window.Height), (large.Height, seen.Height));
    }

    [Fact]
    public void An_EXR_file_ends_with_its_lowest_row_in_linear_light()
    {
        using var picture = new Bitmap(1, 2);
        picture.Clear(Color.White);
        // Only this pixel is coloured and the other stays white, so the end of the file tells
        // which row was written last.
        picture[0, 0] = new Color(1, 0.5f, 0, 1);
        // The chosen format decides the extension: the picture is found as .exr below.
        KRTUtil.SaveOutImage("picture.png", KRTUtil.KRTImageFormats.EXR, picture);

        byte[] file = Files.Read("picture.exr");
        // The four bytes with which an OpenEXR file begins.
        Assert.Equal([0x76, 0x2F, 0x31, 0x01], file[..4]);
        // A pixel takes eight bytes, four half-precision numbers, with the channels in
        // alphabetical order: alpha, blue, green, red. Green 0.5 becomes about 0.22 in linear
        // light, while 0 and 1 stay as they are.
        double[] abgr = [.. file[^8..].Chunk(2).Select(static half => Math.Round((double)BitConverter.ToHalf(half), 2))];
        Assert.Equal([1, 0, 0.22, 1], abgr);
    }

    [Fact]
    public void A_set_of_texture_coordinates_that_vertices_lack_changes_nothing()
    {
        Mesh mesh = KRTUtil.CreateSimpleQuadMesh(2, 1);
        // The vertices have one set of coordinates, number 0. Asking for number 1 reports an error
        // and must not write to set 0 instead.
        KRTUtil.SetQuadMeshUVs(mesh, new Rect(0.5f, 0.5f, 0.5f, 0.5f), uvIndex: 1);
        _game.ExpectError("Unsupported uvIndex supplied to SetQuadMeshUVs(): 1");
        Assert.Equal(Vector2.Zero, mesh.Uvs[0]);
    }

    [Fact]
    public void Inactive_objects_are_found_only_below_active_ones()
    {
        var root = new SceneObject("root");
        var child = new SceneObject("child", root);
        var hidden = new SceneObject("hidden", child) { Active = false };
        _ = new SceneObject("hidden root") { Active = false };
        // The active child counts here as well, not just the top object. The inactive ones are
        // left out.
        Assert.Equal([root, child], KRTUtil.GetAllRootSceneObjectsInScene());
        // Each object found above is followed by all that lies below it, active or not: root gives
        // root, child and hidden, then child gives child and hidden again. The inactive root is
        // never reached.
        Assert.Equal([root, child, hidden, child, hidden], KRTUtil.GetAllSceneObjectsInScene());
    }

    /// <summary>
    /// Anchor and pivot both sit at the top centre, so the position is the distance between the two
    /// top edges. It is negated because y grows upwards.
    /// </summary>
    private static RectTransform Hang(SceneObject parent, float top, float height)
    {
        RectTransform rect = new SceneObject("rect", parent).Rect;
        rect.SetAnchor(AnchorPreset.TopCenter);
        rect.SetPivot(PivotPreset.TopCenter);
        rect.SetSizeDelta(200, height);
        rect.SetAnchoredPosition(0, -top);
        return rect;
    }
}
