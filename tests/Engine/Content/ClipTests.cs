/*
 * Checks how a clip's text becomes motion: the constructor starts a simulated engine with a
 * ClipPlayer on a panel, and the tests sample clips by hand and read back what the objects became.
 */
namespace Wendrel.Tests;

public class ClipTests
{
    private readonly SceneObject _panel;
    private readonly ClipPlayer _player;

    public ClipTests()
    {
        Engine.Reset();
        Engine.Start(new Simulation().Host);
        _panel = new SceneObject("panel", Canvas.Create("canvas", 0).Object);
        _player = _panel.Add<ClipPlayer>();
    }

    [Fact]
    public void Tracks_reach_their_objects_at_their_time()
    {
        var rays = new SceneObject("rays", _panel);
        rays.Add<Image>();
        _player.Add("in", Clip.Parse("""
            # the rays appear halfway
            .      scale   line 0:0 1:2
            rays   turn    line 0:0 2:90
            rays   active  0:0 1:1
            rays   color   line 0:#f00 2:#00f
            """));
        Assert.Equal(2, _player.Length("in"));
        // Sample takes a share of the clip's length: 0.25 of 2 is time 0.5, where scale has
        // reached 1 and active, which changes at 1, is still off.
        _player.Sample(_player.Default!, 0.25f);
        Assert.Equal((1, false), (_panel.Transform.LocalScale.X, rays.Active));
        _player.Sample("in", 0.5f);
        Assert.Equal((2, true), (_panel.Transform.LocalScale.Y, rays.Active));
        Assert.Equal(45, rays.Transform.LocalAngles.Z, 0.01);
        Assert.Equal("#800080FF", rays.Get<Image>()!.Color.ToString());
    }

    [Fact]
    public void An_object_that_draws_nothing_itself_fades_what_lies_below_it()
    {
        _player.Sample(Clip.Parse(". alpha line 0:0 1:1"), 0.25f);
        Assert.Equal(0.25f, _panel.Get<CanvasGroup>()?.Alpha);
    }

    [Fact]
    public void Offsets_count_from_where_the_object_was_put()
    {
        var clip = Clip.Parse(". x line 0:100 1:0\n. y line 0:-50 1:0");
        _panel.Rect.AnchoredPosition = new Vector2(10, 20);
        _player.Sample(clip, 0);
        // The offsets are now (50, -25), which on (10, 20) give (60, -5); those of the sample
        // before must not add to them.
        _player.Sample(clip, 0.5f);
        Assert.Equal(new Vector2(60, -5), _panel.Rect.AnchoredPosition);
        // A position set from outside becomes the new base. Were the last offset still taken off
        // it, the clip would end at (250, 25).
        _panel.Rect.AnchoredPosition = new Vector2(300, 0);
        _player.Sample(clip, 0.9f);
        _player.Sample(clip, 1);
        Assert.Equal(new Vector2(300, 0), _panel.Rect.AnchoredPosition);
    }
}
