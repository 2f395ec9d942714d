/*
 * Sends window events to an engine running on a test machine and checks what Input shows after
 * each frame. Events queue up in the window through Send and take effect when a frame is stepped,
 * so a test queues first, steps next and reads Input last. Pointer changes are handed out over
 * several frames if they came together, whereas keys and text are read as the state of the current
 * frame. The static Input is shared by the tests, and each test starts its own engine.
 */
namespace Wendrel.Tests;

public sealed class InputTests : IDisposable
{
    private readonly EngineTest _app = EngineTest.Start(static () => { });

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_double_click_within_one_slow_frame_arrives_whole()
    {
        foreach (WindowEventKind kind in
            new[] { WindowEventKind.PointerDown, WindowEventKind.PointerUp, WindowEventKind.PointerDown, WindowEventKind.PointerUp })
            Send(kind, 10);
        // All four events are queued before the first frame. Each frame shows one of them, so four
        // frames are needed for the two clicks, and the fifth shows that nothing is left over.
        Assert.Equal("Began Ended Began Ended None", Phases(5));
    }

    [Fact]
    public void A_press_stays_where_it_happened_and_a_release_comes_where_the_pointer_is()
    {
        Send(WindowEventKind.PointerDown, 10);
        Send(WindowEventKind.PointerMoved, 20);
        Send(WindowEventKind.PointerMoved, 30);
        Send(WindowEventKind.PointerUp, 40);
        _app.Step();
        // The press keeps its own x of 10 although the pointer had already reached 40 when the
        // frame ran. The two moves get no frame of their own: the release follows directly, at 40.
        Assert.Equal(new Pointer(0, new Vector2(10, 5), PointerPhase.Began), Input.Pointer);
        // HasMore tells that a further pointer change is waiting for a later frame; it turns false
        // with the release.
        Assert.True(Input.HasMore);
        _app.Step();
        Assert.Equal(new Pointer(0, new Vector2(40, 5), PointerPhase.Ended), Input.Pointer);
        Assert.False(Input.HasMore);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void The_first_finger_goes_before_the_mouse_and_a_second_one_plays_on_only_if_several_count(bool isMultiTouch, int next)
    {
        Input.IsMultiTouch = isMultiTouch;
        Send(WindowEventKind.PointerMoved, 3);
        Send(WindowEventKind.PointerDown, 10, pointer: 1);
        Send(WindowEventKind.PointerDown, 20, pointer: 2);
        _app.Step();
        // The mouse moved first, yet the finger that went down wins over it; the mouse has id 0.
        Assert.Equal(1, Input.Pointer.Id);
        Send(WindowEventKind.PointerUp, 10, pointer: 1);
        _app.Step();
        (int, PointerPhase)[] touches = isMultiTouch ? [(1, PointerPhase.Ended), (2, PointerPhase.Held)] : [(1, PointerPhase.Ended)];
        // The lifted finger stays in Touches for the frame that reports its end. Finger 2, pressed
        // a frame earlier, is listed as Held with multi-touch and is missing without it.
        Assert.Equal(touches, Input.Touches.ToArray().Select(t => (t.Id, t.Phase)));
        Send(WindowEventKind.PointerMoved, 30, pointer: 2);
        _app.Step();
        // With several touches the pointer passes on to finger 2. With one, it falls back to the
        // mouse, even though finger 2 is still down and moving.
        Assert.Equal(next, Input.Pointer.Id);
        Send(WindowEventKind.PointerUp, 20, pointer: 2);
        _app.Step(2);
        Assert.Equal(0, Input.Pointer.Id);
        // Once all fingers are up, a new press by finger 2 counts in both modes, so being ignored
        // is tied to that one touch and not to the id.
        Send(WindowEventKind.PointerDown, 20, pointer: 2);
        _app.Step();
        Assert.Equal(2, Input.Pointer.Id);
    }

    [Fact]
    public void A_key_is_pressed_once_however_long_it_is_held()
    {
        Send(WindowEventKind.KeyDown, key: Key.Space);
        _app.Step();
        Assert.True(Input.Pressed(Key.Space) && Input.Held(Key.Space));
        // The repeat is built by hand because Send has no parameter for it. It must keep Held true
        // without raising Pressed again.
        _app.Machine.Window.Send(new WindowEvent(WindowEventKind.KeyDown, Key: Key.Space, Repeat: true));
        _app.Step();
        Assert.True(!Input.Pressed(Key.Space) && Input.Held(Key.Space));
        Send(WindowEventKind.KeyUp, key: Key.Space);
        _app.Step();
        Assert.True(Input.Released(Key.Space) && !Input.Held(Key.Space));
    }

    [Fact]
    public void Losing_the_focus_ends_every_press()
    {
        Send(WindowEventKind.PointerDown, 10);
        Send(WindowEventKind.KeyDown, key: Key.Space);
        Send(WindowEventKind.FocusLost);
        // Press and loss of focus come in the same frame, so the press is still shown as Began
        // first and its end follows one frame later.
        _app.Step();
        Assert.Equal(PointerPhase.Began, Input.Pointer.Phase);
        _app.Step();
        Assert.Equal(PointerPhase.Ended, Input.Pointer.Phase);
        Assert.True(Input.Released(Key.Space));
        // The system reports the same end once more when the button rises.
        Send(WindowEventKind.PointerUp, 10);
        _app.Step();
        Assert.Equal(PointerPhase.None, Input.Pointer.Phase);
    }

    [Fact]
    public void While_text_is_entered_keys_belong_to_it_alone()
    {
        Input.EnterText(on: true, new Rect(1, 2, 3, 4));
        Assert.Equal(new Rect(1, 2, 3, 4), _app.Machine.Window.TextCaret);
        Send(WindowEventKind.KeyDown, key: Key.A);
        _app.Machine.Window.Send(new WindowEvent(WindowEventKind.Text, Text: "ä"));
        Send(WindowEventKind.KeyDown, key: Key.Escape);
        _app.Step();
        // Strokes keeps the order of arrival across keys and text. A key stroke has null as its
        // text, and a text stroke has Key.None as its key.
        Assert.Equal([(Key.A, null), (Key.None, "ä"), (Key.Escape, null)], Input.Strokes.ToArray().Select(s => (s.Key, s.Text)));
        Assert.False(Input.Pressed(Key.Escape));
        Input.EnterText(false);
        // No KeyUp was sent for Escape, so this also shows that a key taken by text entry does not
        // turn up as held once the entry ends.
        _app.Step();
        Assert.True(Input.Strokes.IsEmpty && !Input.Held(Key.Escape) && _app.Machine.Window.TextCaret is null);
    }

    /// <summary>
    /// The height is fixed at 5, which is why expected positions have y = 5. Pointer 0 is the
    /// mouse; fingers pass their own id.
    /// </summary>
    private void Send(WindowEventKind kind, float x = 0, int pointer = 0, Key key = Key.None) =>
        _app.Machine.Window.Send(new WindowEvent(kind, new Vector2(x, 5), pointer, key));

    /// <summary>
    /// Steps before it reads, so events sent before the call already show in the first entry. The
    /// result has one phase per frame, parted by spaces.
    /// </summary>
    private string Phases(int frames)
    {
        var phases = new List<PointerPhase>();
        for (; frames > 0; frames--)
        {
            _app.Step();
            phases.Add(Input.Pointer.Phase);
        }
        return string.Join(' ', phases);
    }
}
