namespace Wendrel.Tests;

public sealed class ControlTests : IDisposable
{
    private readonly EngineTest _test = EngineTest.Start(static () => { });
    private readonly SceneObject _root = Canvas.Create("canvas", 0).Object;

    public void Dispose()
    {
        Assert.Empty(_test.Errors);
        _test.Dispose();
    }

    [Fact]
    public void A_group_keeps_exactly_one_toggle_on_once_one_is()
    {
        _root.Add<ToggleGroup>();
        Toggle[] toggles = [.. Enumerable.Range(0, 3).Select(i => Box($"t{i}", i * 300 - 300).Add<Toggle>())];
        string On() => string.Concat(toggles.Select(static t => t.On ? '1' : '0'));
        List<string> heard = [];
        for (int i = 0; i < 3; i++)
        {
            int index = i;
            toggles[i].Changed.Add(on => heard.Add($"{index}{(on ? '+' : '-')}"));
        }
        Assert.Equal("000", On());
        _test.Click("t1");
        _test.Click("t1");
        Assert.Equal("010", On());
        toggles[1].Object.Active = false;
        _test.Click("t2");
        toggles[0].SetSilently(true);
        Assert.Equal("100", On());
        Assert.Equal("1+ 1- 2+", string.Join(' ', heard));
    }

    [Fact]
    public void A_slider_follows_the_pointer_in_its_steps()
    {
        SceneObject track = Box("track", 0, 1000);
        var slider = track.Add<Slider>(static s => (s.Min, s.Max, s.Step, s.Value) = (10, 20, 2, 14));
        slider.Handle = Box("handle", 0, 50, track).Rect;
        List<float> heard = [];
        slider.Changed.Add(heard.Add);
        float k = _root.Get<Canvas>()!.Scale;
        _test.Drag("track", new Vector2(490 * k, 0));
        Assert.Equal(20, slider.Value);
        slider.Value = 99;
        slider.SetSilently(12);
        Assert.Equal([16, 18, 20], heard.Order().Distinct());
        Assert.Equal(0.2f, slider.Handle.AnchorMin.X, 0.001);
    }

    [Fact]
    public void Scrolled_content_comes_back_to_its_edge()
    {
        SceneObject view = Box("view", 0, 600);
        RectTransform content = Box("content", 0, 1600, view).Rect;
        var scroll = view.Add<ScrollView>(s => s.Content = content);
        var clicked = 0;
        Box("button", 0, 200, content.Object).Add<Button>(b => b.Clicked.Add(() => clicked++));
        _test.Step();
        Assert.Equal(Vector2.UnitY, scroll.Position);
        // A drag that starts on a button scrolls and does not click.
        scroll.Position = new Vector2(0, 0.5f);
        Assert.Equal(0.5f, scroll.Position.Y, 0.001);
        _test.Drag("button", new Vector2(0, 100), 0.5);
        Assert.True(scroll.Position.Y < 0.5f);
        Assert.Equal(0, clicked);
        _test.DragAt(Window.ToScreen(Vector2.Zero), new Vector2(0, 290), 0.2);
        Assert.True(scroll.Position.Y < 0);
        _test.Run(2);
        Assert.Equal(0, scroll.Position.Y, 0.001);
        Assert.False(scroll.IsScrolling);
        scroll.Edge = Edge.Clamped;
        _test.DragAt(Window.ToScreen(Vector2.Zero), new Vector2(0, 200), 0.1);
        Assert.Equal(0, scroll.Position.Y, 0.001);
        // What fits stays where it is.
        content.SetHeight(300);
        _test.Step();
        Assert.Equal(1, scroll.Position.Y);
    }

    [Fact]
    public void A_press_on_a_list_that_was_flung_stops_it_and_does_nothing_else()
    {
        SceneObject view = Box("view", 0, 600);
        RectTransform content = Box("content", 0, 9000, view).Rect;
        var scroll = view.Add<ScrollView>(s => s.Content = content);
        int clicked = 0;
        Box("button", -4500, 9000, content.Object).Add<Button>(b => b.Clicked.Add(() => clicked++));
        var slider = Box("slider", 4500, 9000, content.Object).Add<Slider>();
        Vector2 middle = Window.ToScreen(Vector2.Zero), onButton = middle - new Vector2(50, 0), onSlider = middle + new Vector2(50, 0);
        _test.Step();
        Fling();
        _test.ClickAt(onButton);
        Assert.Equal((Vector2.Zero, 0), (scroll.Velocity, clicked));
        // The next click counts, and so does one while the list hardly moves any more.
        _test.ClickAt(onButton);
        scroll.Velocity = new Vector2(0, 50);
        _test.ClickAt(onButton);
        Assert.Equal((Vector2.Zero, 2), (scroll.Velocity, clicked));

        // The press can become a drag, but of the list alone.
        Fling();
        float before = scroll.Position.Y;
        _test.DragAt(onSlider, new Vector2(20, 100));
        Assert.True(scroll.Position.Y < before - 0.01);
        Assert.Equal(0, slider.Value);

        void Fling()
        {
            _test.DragAt(onButton, new Vector2(0, 100), 0.1);
            Assert.True(scroll.IsFast);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_list_only_keeps_the_cells_in_sight(bool loop)
    {
        int made = 0;
        var template = new Template("cell", parent =>
        {
            made++;
            var cell = new SceneObject("cell", parent);
            cell.Add<Image>();
            return cell;
        });
        SceneObject view = Box("view", 0, 600);
        var list = view.Add<ListView>();
        (list.Count, list.Size, list.Gap, list.Loop, list.Snap) = (static () => 100, static i => i % 2 == 0 ? 100 : 200, 10, loop, loop);
        list.Cell = i =>
        {
            Image cell = list.Take<Image>(template);
            cell.Object.Name = $"cell {i}";
            return cell.Object;
        };
        _test.Step();
        list.ShowCell(10, animated: true);
        list.ShowCell(50);
        _test.Run(1);
        Assert.Equal(50, list.Middle);
        Assert.InRange(list.Visible.Count, 4, 6);
        Assert.Equal(Window.ToScreen(Vector2.Zero).Y, ScreenOf("cell 50").Y, 1f);
        for (int i = 0; i < 20; i++)
            _test.DragAt(Window.ToScreen(Vector2.Zero), new Vector2(0, 200), 0.1);
        _test.Run(3);
        Assert.True(list.Middle is > 60 or < 40);
        Assert.InRange(made, 4, 12);
        if (!loop)
            return;
        Assert.Equal(Window.ToScreen(Vector2.Zero).Y, ScreenOf($"cell {list.Middle}").Y, 1f);
        list.ShowCell(0);
        Assert.Contains(list.Visible, static v => v.Index == 99);
    }

    [Fact]
    public void A_text_field_takes_the_keyboard_and_edits()
    {
        SceneObject box = Box("field", 0, 600);
        var field = box.Add<TextField>();
        field.Label = Box("label", 0, 560, box).Add<Label>(static l => l.Align = Align.Left);
        (field.Limit, field.Accept) = (10, static c => c == '!' ? null : char.ToUpperInvariant(c));
        List<string> heard = [];
        field.Changed.Add(heard.Add);
        field.Text = "x";
        _test.Type("lost");
        _test.Click("field");
        Assert.True(field.IsFocused);
        _test.Press(Key.End);
        _test.Type("ab!c");
        _test.Press(Key.Left);
        _test.Press(Key.Backspace);
        Assert.Equal("xAC", field.Text);
        _test.Press(Key.Home, KeyModifiers.Shift);
        _test.Press(Key.C, KeyModifiers.Control);
        _test.Press(Key.End);
        _test.Press(Key.V, KeyModifiers.Control);
        _test.Press(Key.V, KeyModifiers.Control);
        Assert.Equal("xACXAXA", field.Text);
        _test.Type("123456789");
        Assert.Equal("xACXAXA123", field.Text);
        Assert.Equal(field.Text, field.Label.Text);
        _test.Press(Key.Enter);
        _test.Type("more");
        Assert.False(field.IsFocused);
        Assert.Equal("xACXAXA123", field.Text);
        Assert.Equal(["xA", "xAB", "xABC", "xAC"], heard.Take(4));
    }

    private static Vector2 ScreenOf(string name)
    {
        RectTransform rect = EngineTest.Find(name)!.Rect;
        Vector3 at = rect.ToWorld(new Vector3(rect.Area.Center, 0));
        return Window.ToScreen(new Vector2(at.X, at.Y));
    }

    private SceneObject Box(string name, float x, float size = 200, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent ?? _root);
        box.Rect.AnchoredPosition = new Vector2(x, 0);
        box.Rect.SizeDelta = new Vector2(size);
        if (name != "label")
            box.Add<Image>();
        return box;
    }
}
