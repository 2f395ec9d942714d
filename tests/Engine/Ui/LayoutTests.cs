namespace Wendrel.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly EngineTest _test = EngineTest.Start(static () => { });
    private readonly SceneObject _root = Canvas.Create("canvas", 0).Object;

    public void Dispose() => _test.Dispose();

    /// <summary>Children as "minimum/preferred/flexible" in a row 1000 wide with gaps of 10, then the widths they get.</summary>
    [Theory]
    [InlineData("100/100 200/200", "100 200")]
    [InlineData("0/0/1 0/0/1", "495 495")]
    [InlineData("0/0/1 280/280 0/0/3", "175 280 525")]
    [InlineData("600/0/1 0/0/1", "600 390")]
    [InlineData("0/0/0.5", "500")]
    [InlineData("100/600 190/690", "450 540")]
    [InlineData("800/800 700/900", "800 700")]
    public void A_row_shares_its_room(string children, string expected)
    {
        SceneObject row = Group<Row>(1000, 200, static r => r.Gap = 10);
        List<RectTransform> items = [];
        foreach (string child in children.Split(' '))
        {
            float[] sizes = [.. child.Split('/').Select(float.Parse)];
            items.Add(
                Child(row, e => (e.MinWidth, e.PreferredWidth, e.FlexibleWidth) = (sizes[0], sizes[1], sizes.Length > 2 ? sizes[2] : -1)));
        }
        Layout.Update();
        Assert.Equal(expected, string.Join(' ', items.Select(static i => MathF.Round(i.Width))));
    }

    [Fact]
    public void A_column_stacks_from_the_top_and_leaves_out_the_hidden()
    {
        SceneObject column = Group<Column>(400, 1000, static c =>
        {
            c.Gap = 20;
            c.Pad = new Vector4(10, 30, 50, 40);
            c.Align = Align.TopLeft;
        });
        RectTransform first = Child(column, static e => (e.PreferredHeight, e.FlexibleWidth) = (100, 1));
        RectTransform hidden = Child(column, static e => e.PreferredHeight = 100);
        RectTransform last = Child(column, static e => (e.PreferredHeight, e.PreferredWidth) = (100, 50));
        Layout.Update();
        Assert.Equal(new Rect(10, 860, 340, 100), AreaIn(column, first));
        Assert.Equal(new Rect(10, 620, 50, 100), AreaIn(column, last));

        hidden.Object.Active = false;
        Layout.Update();
        Assert.Equal(new Rect(10, 740, 50, 100), AreaIn(column, last));
        last.AnchoredPosition += new Vector2(33);
        last.Object.Index = 0;
        Layout.Update();
        Assert.Equal(new Rect(10, 860, 50, 100), AreaIn(column, last));
    }

    [Fact]
    public void A_panel_grows_with_the_text_inside()
    {
        SceneObject panel = Group<Column>(600, 10, static c => (c.Gap, c.Pad) = (10, new Vector4(20)));
        panel.Add<Fitter>(static f => f.Y = Fit.Preferred);
        var label = new SceneObject("text", panel).Add<Label>(static l => (l.Size, l.LineHeight, l.Text) = (50, 1.4f, "One line"));
        label.Object.Add<LayoutElement>(static e => e.FlexibleWidth = 1);
        Layout.Update();
        Assert.Equal(110, panel.Rect.Height);
        label.Text = "This text is so long that it needs three lines in a panel of this width, or even more";
        Layout.Update();
        Assert.Equal(label.HeightAt(560) + 40, panel.Rect.Height);
        Assert.True(panel.Rect.Height > 240);
        Assert.Equal(560, label.Rect.Width);
    }

    [Fact]
    public void A_grid_fills_its_cells_row_by_row()
    {
        SceneObject grid = Group<Grid>(640, 500, static g =>
        {
            g.Columns = 3;
            g.Cell = new Vector2(0, 100);
            g.Gap = new Vector2(20, 10);
            g.Align = Align.TopLeft;
        });
        RectTransform[] cells = [.. Enumerable.Range(0, 5).Select(_ => Child(grid, static _ => { }))];
        Layout.Update();
        Assert.Equal(new Rect(0, 400, 200, 100), AreaIn(grid, cells[0]));
        Assert.Equal(new Rect(220, 290, 200, 100), AreaIn(grid, cells[4]));

        Grid layout = grid.Get<Grid>()!;
        (layout.Group, layout.GroupGap) = (2, 60);
        Layout.Update();
        Assert.Equal(new Rect(200, 400, 180, 100), AreaIn(grid, cells[1]));
        Assert.Equal(new Rect(460, 400, 180, 100), AreaIn(grid, cells[2]));
    }

    [Theory]
    [InlineData(2, 600, 300)]
    [InlineData(0.5f, 200, 400)]
    public void An_aspect_makes_the_largest_such_rectangle(float aspect, float width, float height)
    {
        RectTransform rect = new SceneObject("picture", _root).Rect;
        rect.SizeDelta = new Vector2(600, 400);
        rect.Object.Add<Fitter>(f => f.Aspect = aspect);
        Layout.Update();
        Layout.Update();
        Assert.Equal(new Vector2(width, height), rect.Size);
    }

    [Fact]
    public void Components_hear_of_each_new_size_once()
    {
        var parent = new SceneObject("parent", _root);
        var child = new SceneObject("child", parent);
        (child.Rect.AnchorMin, child.Rect.AnchorMax, child.Rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        var watcher = child.Add<SizeWatcher>();
        parent.Rect.SizeDelta = new Vector2(300, 200);
        parent.Rect.SizeDelta = new Vector2(300, 250);
        _test.Step();
        parent.Rect.AnchoredPosition += Vector2.One;
        _test.Step();
        Assert.Equal([new Vector2(300, 250)], watcher.Heard);
    }

    [Fact]
    public void A_listener_may_lay_out_again()
    {
        SceneObject row = Group<Row>(500, 100, static _ => { });
        RectTransform[] items = [Child(row, static e => e.FlexibleWidth = 1), Child(row, static e => e.PreferredWidth = 50)];
        row.Add<Rearranger>();
        for (int width = 600; width < 900; width += 100)
        {
            row.Rect.SizeDelta = new Vector2(width, 100);
            new SceneObject("other", _root).Rect.SizeDelta = new Vector2(width, 100);
            Layout.Update();
            Assert.Equal(width / 10, items[1].Width);
            Assert.Equal(width - width / 10, items[0].Width);
        }
    }

    private SceneObject Group<T>(float width, float height, Action<T> set) where T : LayoutGroup, new()
    {
        var group = new SceneObject("group", _root);
        group.Rect.SizeDelta = new Vector2(width, height);
        group.Add(set);
        return group;
    }

    private static RectTransform Child(SceneObject group, Action<LayoutElement> set)
    {
        var child = new SceneObject("child", group);
        child.Add(set);
        return child.Rect;
    }

    private static Rect AreaIn(SceneObject group, RectTransform item)
    {
        Vector3 low = group.Rect.ToLocal(item.ToWorld(new Vector3(item.Area.Min, 0)));
        Vector2 from = new Vector2(low.X, low.Y) - group.Rect.Area.Min;
        return new Rect(MathF.Round(from.X), MathF.Round(from.Y), MathF.Round(item.Width), MathF.Round(item.Height));
    }

    private sealed class Rearranger : Component
    {
        protected internal override void OnRectChanged()
        {
            Object.Children[1].Get<LayoutElement>()!.PreferredWidth = Rect.Width / 10;
            Layout.Update();
            Assert.Equal(Rect.Width / 10, Object.Children[1].Rect.Width);
        }
    }

    private sealed class SizeWatcher : Component
    {
        public List<Vector2> Heard { get; } = [];

        protected internal override void OnRectChanged() => Heard.Add(Rect.Size);
    }
}
