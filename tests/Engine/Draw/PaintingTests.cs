/*
 * Checks what reaches the renderer, from scene objects through cameras, canvases and batches to
 * the calls of a frame, and also how sprites and particles behave over time. The constructor
 * starts the static engine on a simulated machine with a window of 200 x 100, and the tests change
 * the scene, step the machine and look at its renderer. Frames counts the pictures drawn,
 * LastFrame holds the calls of the latest one. Helpers give each card or picture a texture of its
 * own, whose id then stands for it in the list of calls.
 */
namespace Wendrel.Tests;

public class PaintingTests
{
    private static readonly Color s_red = new(1, 0, 0);

    private readonly Simulation _machine = new(new StartOptions { Screen = (200, 100, 96) });

    public PaintingTests()
    {
        // The engine is static and may still hold the scene of an earlier test.
        Engine.Reset();
        Engine.Start(_machine.Host);
    }

    [Fact]
    public void Flat_cameras_draw_far_before_near_then_by_order_then_by_age()
    {
        Camera(1);
        int near = Card(z: -5), oldest = Card(z: 10), shadow = Card(z: 10, order: -1), young = Card(z: 10), far = Card(z: 300);
        // Neither this card nor the next may be drawn: the camera's mask of 1 takes in layer 0 but
        // not layer 3, and x = 500 is far outside the view.
        Card(z: 0, layer: 3);
        Card(z: 0, x: 500);
        _machine.Step();
        Assert.Equal([far, shadow, oldest, young, near], Drawn());
    }

    [Fact]
    public void Canvases_lie_over_all_cameras_and_higher_orders_in_front()
    {
        // The canvases are made first and the front one before the back one, so age cannot explain
        // the expected order.
        int front = Picture("front", 2), back = Picture("back", 1);
        // Mask 2 selects layer 1. This camera is also older than the next, so it is the higher
        // order that puts its card on top, although the table's card is nearer at z = -500.
        Camera(2).Order = 1;
        Camera(1);
        int show = Card(z: 0, layer: 1), table = Card(z: -500);
        _machine.Step();
        Assert.Equal([table, show, back, front], Drawn());

        static int Picture(string name, int order)
        {
            var texture = new Texture(2, 2);
            new SceneObject(name, Canvas.Create(name, order).Object).Add<Image>(i => i.Sprite = texture).Rect.SizeDelta = new Vector2(100);
            return texture.Id;
        }
    }

    [Fact]
    public void A_frame_in_which_nothing_changed_is_not_drawn_again()
    {
        Camera(1);
        var card = new SceneObject("card");
        card.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Mesh.Quad(10, 10), new Material()));
        _machine.Step();
        // The first steps let the new scene settle, so that the count is taken at rest.
        _machine.Step();
        int before = _machine.Renderer.Frames;
        _machine.Step();
        Assert.Equal(before, _machine.Renderer.Frames);
        // The order matters: what is switched off is switched on again before the next change, and
        // the card is destroyed last because the others need it.
        Action[] changes =
        [
            () => card.Transform.LocalPosition += Vector3.UnitX,
            () => card.Get<MeshRenderer>()!.Material!.Color = s_red,
            () => card.Get<MeshRenderer>()!.Mesh!.Colors = [s_red, s_red, s_red, Color.Black],
            () => card.Get<MeshRenderer>()!.Enabled = false,
            () => card.Get<MeshRenderer>()!.Enabled = true,
            () => card.Active = false,
            () => card.Active = true,
            card.Destroy,
        ];
        foreach (Action change in changes)
        {
            change();
            _machine.Step();
            // Exactly one frame per change: none would leave the window out of date, and two would
            // be waste.
            Assert.Equal(++before, _machine.Renderer.Frames);
        }
    }

    [Fact]
    public void What_changes_unseen_draws_nothing_and_a_small_change_little()
    {
        Camera(1);
        var card = new SceneObject("card");
        card.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Mesh.Quad(10, 10), new Material()));
        var hidden = new SceneObject("hidden") { Active = false };
        _machine.Run(0.1);
        int before = _machine.Renderer.Frames;
        hidden.Transform.LocalPosition += Vector3.UnitX;
        _machine.Step();
        Assert.Equal(before, _machine.Renderer.Frames);

        card.Transform.LocalPosition += Vector3.UnitX;
        _machine.Step();
        // The card covers about 10 x 10 pixels around the window's middle at (100, 50), before and
        // after the move. Both places lie in one tile of 64 x 64 pixels, and that tile is all that
        // is redrawn.
        Assert.Equal([new Rect(64, 0, 64, 64)], _machine.Renderer.LastAreas);

        _machine.Window.Send(new WindowEvent(WindowEventKind.Exposed));
        _machine.Step();
        // The move made one frame and the exposed window another, although the scene itself is the
        // same.
        Assert.Equal(before + 2, _machine.Renderer.Frames);

        // As after the computer has slept, and again when its screen is back.
        _machine.Clock.Skew += TimeSpan.FromHours(8);
        _machine.Run(4);
        Assert.Equal(before + 3, _machine.Renderer.Frames);
        _machine.Run(4);
        Assert.Equal(before + 4, _machine.Renderer.Frames);
    }

    [Fact]
    public void The_renderer_learns_which_part_of_a_large_texture_is_opaque()
    {
        using var bitmap = new Bitmap(600, 600);
        bitmap.Clear(s_red);
        using var texture = new Texture(bitmap);
        Assert.Equal(new Rect(0, 0, 600, 600), _machine.Renderer.LastOpaque(texture));
        // An alpha of 0.99 is just short of opaque, and one such pixel is enough to spoil a
        // rectangle that contains it.
        bitmap[10, 300] = bitmap[400, 50] = bitmap[599, 590] = s_red.WithAlpha(0.99f);
        using var page = new Texture(1000, 1000);
        page.Update(bitmap, 100, 200);
        // In the page the three pixels lie at (110, 500), (500, 250) and (699, 790). The rectangle
        // spans x from 111 to 700 and y from 251 to 790, ends excluded, and so passes by them with
        // a loss of 11 columns, 51 rows and 10 rows.
        Assert.Equal(new Rect(111, 251, 589, 539), _machine.Renderer.LastOpaque(page));
    }

    [Fact]
    public void A_mask_only_costs_a_call_for_what_it_cuts()
    {
        var batch = new Batch(_machine.Renderer);
        _machine.Renderer.Begin(0, 200, 100, null);
        batch.Begin(Matrix4x4.Identity, new Rect(-100, -50, 200, 100), perspective: false, bothSides: true);
        var mask = new Rect(-20, -20, 40, 40);
        // The mask spans -20 to 20. Cards at -10, 0 and 10 lie inside it, the one at 18 reaches
        // from 13 to 23 and is cut, and the one at 40 lies outside and is dropped.
        foreach (float x in (float[])[-10, 0, 10, 18, 40])
            batch.Add(Mesh.Quad(10, 10), Matrix4x4.CreateTranslation(x, 0, 0), default, Color.White, clip: mask);
        batch.Flush();
        _machine.Renderer.Present();
        // Three whole cards share one call of 6 triangles without a clip. The cut card needs a
        // second call, whose clip is the mask in pixels: -20 becomes 80 across and 30 down.
        Assert.Equal([(6, null), (2, new Rect(80, 30, 40, 40))], _machine.Renderer.LastFrame.Select(d => (d.Triangles, d.Call.Clip)));
    }

    [Fact]
    public void A_sprite_is_painted_for_its_size_and_anew_only_for_one_that_stays()
    {
        var sprite = new Sprite(new Drawing(
            "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='20' data-slice='3'><rect width='10' height='20'/></svg>"u8));
        Assert.Equal((new Vector2(10, 20), 3), (sprite.Size, sprite.Slice));
        Patch first = sprite.At(new Vector2(30, 60));
        Assert.Equal(30, first.Uv.Width * first.Texture!.Width, 0.01);
        // The size differs each time, as in an animation, so the patch painted for 30 is stretched
        // and nothing new is painted.
        for (int width = 31; width < 40; width++)
            Assert.Equal(first, Next(width));
        // Asking for the same size again and again shows that it stays, and the atlas paints it.
        while (!SpriteAtlas.Shared.IsComplete)
            Next(40);
        Assert.Equal(40, Next(40).Uv.Width * first.Texture.Width, 0.01);
        // The patch for the earlier size is still kept beside the new one.
        Assert.Equal(first, Next(30));

        Patch Next(int width)
        {
            // Asking comes before the work, since the request tells the atlas which size is
            // wanted.
            Patch patch = sprite.At(new Vector2(width, width * 2));
            SpriteAtlas.Shared.Work();
            return patch;
        }
    }

    [Fact]
    public void At_rest_the_texture_of_a_hidden_sprite_is_freed_and_that_of_a_shown_one_stays()
    {
        SceneObject canvas = Canvas.Create("canvas", 1).Object;
        var shown = new Sprite(new Drawing("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>"u8));
        var hidden = new Sprite(new Drawing("<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>"u8));
        new SceneObject("shown", canvas).Add<Image>(i => i.Sprite = shown).Rect.SizeDelta = new Vector2(100);
        _machine.Step();
        Texture small = shown.At(new Vector2(10)).Texture!;
        // No image shows this sprite, so after this request nothing needs its texture. The two
        // sprites must lie in different textures for one to live and the other to go.
        Texture large = hidden.At(new Vector2(1500, 10)).Texture!;

        Painter.Invalidate();
        _machine.Run(30);
        Assert.Equal((true, false), (small.IsAlive, large.IsAlive));
    }

    [Fact]
    public void Particles_fly_from_play_until_the_last_has_ended()
    {
        Camera(1);
        var emitter = new SceneObject("confetti").Add<Emitter>(e => e.Effect = Effect.Parse(
            """{ "burst": 5, "rate": 20, "duration": 0.5, "life": [0.2, 0.4], "speed": 100, "color": "0:#fff 1:#fff0" }"""));
        Assert.False(emitter.IsPlaying);
        emitter.Play();
        Assert.Equal((true, 5), (emitter.IsPlaying, emitter.Count));
        _machine.Run(0.55);
        Assert.False(emitter.IsEmitting);
        // At most 5 from the burst and 20 x 0.5 = 10 from the rate can have been made. The burst
        // is gone after 0.4 seconds, but those emitted near the end still fly.
        Assert.InRange(emitter.Count, 1, 15);
        _machine.Run(0.45);
        // The last particle starts by 0.5 and lives 0.4 at most, so all have ended before the
        // second is over.
        Assert.False(emitter.IsPlaying);
        emitter.Emit(3);
        emitter.Object.Active = false;
        // Switching the object off drops its particles at once, without waiting for their lives to
        // end.
        Assert.Equal(0, emitter.Count);
    }

    /// <summary>
    /// The layers are a bit mask, in which bit n stands for layer n.
    /// </summary>
    private static Camera Camera(int layers) => new SceneObject("camera").Add<Camera>(c => c.Layers = layers);

    private static int Card(float z, int order = 0, int layer = 0, float x = 0)
    {
        var texture = new Texture(2, 2);
        var card = new SceneObject("card") { Layer = layer };
        card.Transform.Position = new Vector3(x, 0, z);
        // The material gets the new texture, so cards cannot merge into one call and each appears
        // in Drawn by its id.
        card.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Order) = (Mesh.Quad(20, 30), new Material(texture), order));
        return texture.Id;
    }

    private IEnumerable<int> Drawn() => _machine.Renderer.LastFrame.Select(d => d.Call.Texture);
}
