/*
 * Checks the static Window against a test machine whose window can be resized, minimised, closed
 * or sent events. Hooks added to Window write what they receive into a shared list, so that a test
 * can compare both number and order of the calls. Time passes only as the test runs or steps the
 * engine. Tests about saved data end one engine and start the next with the earlier one, which
 * carries the stored preferences over.
 */
namespace Wendrel.Tests;

public sealed class WindowTests : IDisposable
{
    private readonly List<string> _heard = [];
    /// <summary>
    /// Not readonly, because some tests replace the engine by a later one; Dispose then ends the
    /// one that is current.
    /// </summary>
    private EngineTest _app = EngineTest.Start(static () => { }, "--screen 1000x800");

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_new_size_arrives_once_when_the_hand_rests()
    {
        Window.Resized.Add(() => _heard.Add($"{Window.Width}x{Window.Height}"));
        // Ten sizes come 0.1 seconds apart. Each restarts the wait, so Width stays 1000 during the
        // whole second, and the last size is reported once after the further 0.3 seconds.
        for (int width = 1100; width <= 2000; width += 100)
        {
            _app.Machine.Window.Resize(width, 800);
            _app.Run(0.1);
            Assert.Equal(1000, Window.Width);
        }
        _app.Run(0.3);
        Assert.Equal(["2000x800"], _heard);
    }

    [Fact]
    public void A_window_without_size_keeps_the_last_one()
    {
        Window.Resized.Add(() => _heard.Add("resized"));
        _app.Machine.Window.Resize(0, 0);
        _app.Run(1);
        Assert.Equal((1000, 800), (Window.Width, Window.Height));
        // Coming back from 0 x 0 to the size that was kept is no change, so the hook stays silent.
        _app.Machine.Window.Resize(1000, 800);
        _app.Run(1);
        Assert.Empty(_heard);
    }

    [Fact]
    public void While_the_picture_is_scaled_the_pointer_still_hits_what_it_shows()
    {
        _app.Machine.Window.Resize(2000, 800);
        // The frame of 1000 x 800 lies in the middle, between bars of 500.
        Assert.Equal(new Rect(500, 0, 1000, 800), Window.Viewport);
        // PointTo takes window coordinates. The bar of 500 on the left is taken off: 510 - 500 =
        // 10, while y stays 20 because the scale is 1.
        _app.PointTo(new Vector2(510, 20));
        Assert.Equal(new Vector2(10, 20), Input.Pointer.Position);
        // Half the size in both directions gives a scale of 0.5 without bars, so (250, 200) in the
        // window is (500, 400) in the frame.
        _app.Machine.Window.Resize(500, 400);
        _app.PointTo(new Vector2(250, 200));
        Assert.Equal(new Vector2(500, 400), Input.Pointer.Position);
    }

    [Fact]
    public void Minimised_it_pauses_without_frames_and_its_time_does_not_count()
    {
        Window.Focused.Add(on => _heard.Add($"focus {on}"));
        Window.Paused.Add(on => _heard.Add($"paused {on}"));
        _app.Minimise();
        int shown = _app.Machine.Renderer.Frames;
        bool ran = false;
        Engine.NextFrame(() => ran = true);
        _app.Run(100);
        Assert.False(ran);
        Assert.True(_app.Machine.Sound.Paused);
        _app.Machine.Window.Restore();
        _app.Machine.Step(60);
        // Time.Seconds has moved on past 100 + 60, but Delta stays below 0.1. Game code that
        // multiplies by Delta therefore does not leap after a pause.
        Assert.True(ran && Time.Delta < 0.1f && Time.Seconds > 160, $"{Time.Delta} {Time.Seconds}");
        // The order is mirrored: focus goes before the pause begins and returns after the pause
        // has ended.
        Assert.Equal(["focus False", "paused True", "paused False", "focus True"], _heard);
        Assert.False(_app.Machine.Sound.Paused);
    }

    [Fact]
    public void Closing_lets_the_game_save_and_ends_the_program()
    {
        Window.Quitting.Add(() => Preferences.Set("saved", 7));
        _app.Close();
        _app = EngineTest.Start(static () => { }, earlier: _app);
        Assert.Equal(7, Preferences.Get("saved"));
        Preferences.Set("saved", 8);
        // The 8 was set after the last save. Kill ends the engine without storing it, so the next
        // start reads the 7 that closing had written.
        _app.Kill();
        _app = EngineTest.Start(static () => { }, earlier: _app);
        Assert.Equal(7, Preferences.Get("saved"));
    }

    [Fact]
    public void When_the_session_ends_the_game_saves_without_another_frame()
    {
        Window.Quitting.Add(() => Preferences.Set("saved", 7));
        // No frame is stepped between this call and Kill, so the 7 found later must have been set
        // and stored within EndAtOnce itself.
        Window.EndAtOnce("The session ends.");
        _app.Kill();
        _app = EngineTest.Start(static () => { }, earlier: _app);
        Assert.Equal(7, Preferences.Get("saved"));
    }

    /// <summary>
    /// Pixels divided by density give inches. 1200x1600@360 is 3.3 x 4.4 with a diagonal of 5.6 and
    /// a ratio of 1.33, which is a tablet; 1200x1920@360 has the longer diagonal of 6.3 but a ratio
    /// of 1.6, and is none.
    /// </summary>
    [Theory]
    [InlineData("640x480@96", true)]
    [InlineData("1080x2340@420", false)]
    [InlineData("1600x2560@320", true)]
    [InlineData("1200x1600@360", true)]
    [InlineData("1200x1920@360", false)]
    public void A_tablet_is_seven_inches_or_five_when_nearly_square(string screen, bool tablet)
    {
        _app = EngineTest.Start(static () => { }, $"--screen {screen}");
        Assert.Equal(tablet, Window.IsTablet);
        // A larger window does not turn a phone into a tablet: the answer stays as it was at the
        // start.
        _app.Resize(3000, 3000);
        Assert.Equal(tablet, Window.IsTablet);
    }

    [Fact]
    public void A_second_start_brings_its_link_and_the_window_to_the_front()
    {
        Window.Linked.Add(_heard.Add);
        _app.Minimise();
        // The link arrives while the window is minimised, so the event has to bring the window
        // back as well as call the hook.
        _app.Machine.Window.Send(new WindowEvent(WindowEventKind.Linked, Text: "wendrel://daily"));
        _app.Step(2);
        Assert.Equal(["wendrel://daily"], _heard);
        Assert.False(Window.IsHidden);
    }
}
