/*
 * Drives a simulated pointer over boxes on one canvas and checks which object is pressed, clicked,
 * dragged or found under it. Box builds the targets, Listen makes a target report its pointer
 * events as words, and PlaceOf turns an object's name into the screen point to aim at. The words
 * collect in one shared list that Heard joins and empties, so an assertion sees only what happened
 * since the previous call to Heard.
 */
namespace Wendrel.Tests;

public sealed class PointingTests : IDisposable
{
    /// <summary>
    /// Field initialisers run in textual order, so the engine has been started by the time the next
    /// line creates the canvas.
    /// </summary>
    private readonly EngineTest _test = EngineTest.Start(static () => { });
    private readonly SceneObject _root = Canvas.Create("canvas", 0).Object;
    private readonly List<string> _heard = [];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_click_comes_after_press_and_release_on_the_same_object()
    {
        Listen(Box("one", -300), "one");
        Listen(Box("two", 300), "two");
        _test.Click("one");
        Assert.Equal("one in, one press, one release, one click", Heard());

        // Released elsewhere: the pressed object still hears it, and nobody is clicked.
        Vector2 one = PlaceOf("one");
        // The pointer still rests on "one" after the click, which is why no second "one in" is
        // expected.
        _test.DragAt(one, PlaceOf("two") - one);
        Assert.Equal("one press, one out, two in, one release", Heard());
    }

    [Fact]
    public void A_listener_that_is_switched_off_hears_only_the_end_of_what_it_began()
    {
        SceneObject box = Box("box", 0);
        Listen(box, "first");
        var second = box.Add<PointerListener>();
        second.Pressed.Add(_ =>
        {
            _heard.Add("second press");
            // The listener goes off in the middle of a click: it still gets the release that
            // closes its own press, but no click. The first listener on the same object is
            // unaffected and hears all of it.
            second.Enabled = false;
        });
        second.Released.Add(_ => _heard.Add("second release"));
        second.Clicked.Add(_ => _heard.Add("second click"));
        _test.Click("box");
        Assert.Equal("first in, first press, second press, first release, second release, first click", Heard());
        _test.Click("box");
        Assert.DoesNotContain("second press", Heard(), StringComparison.Ordinal);
    }

    [Fact]
    public void The_pointer_is_a_hand_over_a_control_while_that_is_usable()
    {
        var button = Box("button", -300).Add<Button>();
        Box("plain", 300);
        _test.Step();
        _test.PointTo(PlaceOf("button"));
        Assert.True(_test.Machine.Window.ShowsHand);
        _test.PointTo(PlaceOf("plain"));
        Assert.False(_test.Machine.Window.ShowsHand);
        // The button becomes unusable while the pointer is elsewhere, so this checks the hand on
        // coming back, not a change under a resting pointer.
        button.Interactable = false;
        _test.PointTo(PlaceOf("button"));
        Assert.False(_test.Machine.Window.ShowsHand);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_area_that_takes_clicks_shows_the_hand_only_if_it_asks_for_it(bool asks)
    {
        var area = Box("area", 0).Add<PointerListener>();
        area.Clicked.Add(_ => _heard.Add("click"));
        area.ShowsHand = asks;
        // The slider is a child of the area, 30 wide and 80 from its middle, so it ends at 95,
        // inside the area's half width of 100. Being inert it brings no hand of its own, and the
        // area's wish decides there too.
        Box("progress", 80, size: 30, area.Object).Add<Slider>().Interactable = false;
        _test.Step();
        _test.PointTo(PlaceOf("area"));
        Assert.Equal(asks, _test.Machine.Window.ShowsHand);
        _test.PointTo(PlaceOf("progress"));
        Assert.Equal(asks, _test.Machine.Window.ShowsHand);
    }

    [Fact]
    public void The_drag_threshold_follows_the_scale_of_the_display()
    {
        float before = Input.DragThreshold;
        // The size stays as it was and only the density doubles, so a changed threshold can come
        // from nothing else.
        _test.Machine.Window.Resize(Window.Width, Window.Height, 2 * Window.Density);
        _test.Run(0.3);
        Assert.Equal(2 * before, Input.DragThreshold);
    }

    [Fact]
    public void A_press_that_moves_goes_to_what_can_be_dragged()
    {
        SceneObject list = Box("list", 0, 900);
        var outer = list.Add<PointerListener>();
        outer.DragStarted.Add(_ => _heard.Add("list drag"));
        outer.DragEnded.Add(_ => _heard.Add("list drop"));
        SceneObject button = Box("button", 0, parent: list);
        // This listener has no drag handlers, so a drag that begins on the button has to be taken
        // up by its parent, the list.
        Listen(button, "button");

        Vector2 place = PlaceOf("button");
        _test.DragAt(place, new Vector2(0, Input.DragThreshold - 2));
        Assert.Equal("button in, button press, button release, button click", Heard());
        // Past the threshold the button gets its release before the list's drag starts, and no
        // click follows; the shorter move above still counted as a click.
        _test.DragAt(place, new Vector2(0, Input.DragThreshold + 6));
        Assert.Equal("button press, button release, list drag, list drop", Heard());
    }

    [Fact]
    public void The_topmost_catcher_takes_the_pointer()
    {
        // Both boxes share place, size and parent; the one created later lies on top.
        SceneObject below = Box("below", 0), above = Box("above", 0);
        SceneObject Top() => Pointing.ObjectAt(PlaceOf("below"))!;
        Assert.Same(above, Top());
        above.Get<Image>()!.Color = Color.Clear;
        // A fully transparent image still catches the pointer; only its Hit flag, cleared next,
        // lets the pointer through.
        Assert.Same(above, Top());
        above.Get<Image>()!.Hit = false;
        Assert.Same(below, Top());
        // An inert control still catches what lies behind it.
        above.Add<Button>(static b => b.Interactable = false);
        Assert.Same(above, Top());
        above.Get<Button>()!.Enabled = false;
        Assert.Same(below, Top());
        above.Get<Button>()!.Enabled = true;
        Assert.Same(above, Top());
        above.Active = false;
        Assert.Same(below, Top());
        // A later place among its siblings does not lift "below" over a canvas created with 10
        // instead of 0.
        below.Index = 5;
        SceneObject front = Box("front", 0, parent: Canvas.Create("front", 10).Object);
        Assert.Same(front, Top());
    }

    [Fact]
    public void A_mask_cuts_clicks()
    {
        SceneObject window = Box("window", 0, 200);
        window.Add<Mask>();
        // This box reaches from 0 to 300 right of the window's middle, while the window ends at
        // 100. At 90 both are hit; at 110 the box is there but the mask cuts it off.
        SceneObject inside = Box("inside", 150, 300, window);
        Vector2 middle = PlaceOf("window");
        float k = _root.Get<Canvas>()!.Scale;
        Assert.Same(inside, Pointing.ObjectAt(middle + new Vector2(90 * k, 0)));
        Assert.Null(Pointing.ObjectAt(middle + new Vector2(110 * k, 0)));
    }

    [Fact]
    public void Groups_make_controls_inert_without_changing_their_colour()
    {
        SceneObject panel = Box("panel", 0, 900);
        var group = panel.Add<CanvasGroup>();
        SceneObject face = Box("face", 0, parent: panel);
        // Black as the disabled colour tells the two cases apart: the group's switch leaves the
        // tint white, the button's own switch turns it black.
        var button = face.Add<Button>(static b => b.Colors = new StateColors { Disabled = Color.Black, PressedGlow = -0.5f });
        button.Clicked.Add(() => _heard.Add("click"));
        group.Interactable = false;
        _test.ClickAt(PlaceOf("face"));
        Assert.Equal("", Heard());
        Assert.Equal(Color.White, face.Get<Image>()!.Tint);
        button.Interactable = false;
        _test.Step();
        Assert.Equal(Color.Black, face.Get<Image>()!.Tint);
        (group.Interactable, button.Interactable) = (true, true);
        _test.Click("face");
        // Replacing the signal drops the handler added above, so two clicks leave a single word.
        button.Clicked = new Signal();
        _test.Click("face");
        Assert.Equal("click", Heard());
    }

    private string Heard()
    {
        string heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    /// <summary>
    /// Places a square by its middle, in canvas units. The image is what catches the pointer;
    /// without it, or another catcher, the box would not be found.
    /// </summary>
    private SceneObject Box(string name, float x, float size = 200, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent ?? _root);
        box.Rect.AnchoredPosition = new Vector2(x, 0);
        box.Rect.SizeDelta = new Vector2(size);
        box.Add<Image>();
        return box;
    }

    private void Listen(SceneObject to, string name)
    {
        var listener = to.Add<PointerListener>();
        listener.Entered.Add(_ => _heard.Add($"{name} in"));
        listener.Exited.Add(_ => _heard.Add($"{name} out"));
        listener.Pressed.Add(_ => _heard.Add($"{name} press"));
        listener.Released.Add(_ => _heard.Add($"{name} release"));
        listener.Clicked.Add(_ => _heard.Add($"{name} click"));
    }

    private static Vector2 PlaceOf(string name)
    {
        Vector3 at = EngineTest.Find(name)!.Transform.Position;
        return Window.ToScreen(new Vector2(at.X, at.Y));
    }
}
