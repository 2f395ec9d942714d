namespace Wendrel.Tests;

public sealed class LabelTests : IDisposable
{
    private readonly EngineTest _test = EngineTest.Start(static () => { });
    private readonly SceneObject _root = Canvas.Create("canvas", 0).Object;

    public void Dispose()
    {
        Assert.Empty(_test.Errors);
        _test.Dispose();
    }

    /// <summary>Text, size, smallest size, width, height; then the size it gets and its lines at that size.</summary>
    [Theory]
    [InlineData("New game", 56, 34, 400, 144, 56, 1)]
    [InlineData("a < > b", 56, 34, 400, 144, 56, 1)]
    [InlineData("A longer caption", 56, 34, 410, 144, 52, 1)]
    [InlineData("A caption much longer than the button", 56, 34, 500, 144, 46, 2)]
    [InlineData("Unbreakablelongword", 56, 34, 300, 144, 34, 1)]
    [InlineData("Every card lies face up. Shall the rest be played for you?", 52, 34, 800, 300, 52, 2)]
    [InlineData("No smallest size, so it simply wraps", 52, 0, 300, 60, 52, 4)]
    public void Text_shrinks_until_it_fits(string text, float size, float smallest, float width, float height, float fitted, int lines)
    {
        Label label = Make(text, width, height, size);
        label.MinSize = smallest;
        Assert.Equal(fitted, label.FittedSize, 2f);
        Assert.Equal(lines, (int)MathF.Round(label.Ink.Height / (label.FittedSize * label.LineHeight) + 0.3f));
        Assert.True(smallest == 0 || text.StartsWith("Unbreak", StringComparison.Ordinal) || label.Ink.Width <= width + 1);
    }

    [Fact]
    public void Running_numbers_keep_their_width()
    {
        Label label = Make("1,111", 900, 100, 60);
        label.Font = Font.Parse("bold digits");
        float width = label.Ink.Width;
        label.Text = "8,048";
        Assert.Equal(width, label.Ink.Width, 0.5f);
        label.Font = Font.Bold;
        label.Text = "1,111";
        Assert.True(label.Ink.Width < width - 5);
    }

    [Fact]
    public void Tags_change_parts_of_the_text_and_unknown_ones_print()
    {
        Label plain = Make("Read the terms or not", 1500, 100, 50),
            tagged = Make("Read <LINK=\"Terms\"><U>the terms</u></link> or not", 1500, 100, 50);
        Assert.Equal(plain.Ink.Width, tagged.Ink.Width, 0.01f);
        Vector2 At(float part)
        {
            Vector3 world = tagged.Rect.ToWorld(new Vector3(tagged.Ink.X + tagged.Ink.Width * part, tagged.Ink.Center.Y, 0));
            return Window.ToScreen(new Vector2(world.X, world.Y));
        }
        Assert.Equal("Terms", tagged.LinkAt(At(0.4f)));
        Assert.Null(tagged.LinkAt(At(0.9f)));
        Assert.Null(tagged.LinkAt(At(0.4f) + new Vector2(0, 100)));

        float before = plain.Ink.Width;
        plain.Text = "<b>Read the terms or not";
        Assert.True(plain.Ink.Width > before + 5);
        plain.Text = "<size=100>Read the terms or not</size>";
        Assert.Equal(before * 2, plain.Ink.Width, 0.1f);
        plain.Text = "a <x> b";
        float unknown = plain.Ink.Width;
        plain.Text = "a  b";
        Assert.True(unknown > plain.Ink.Width + 20);
        (plain.Raw, plain.Text) = (true, "<b>x</b>");
        Assert.True(plain.Ink.Width > 100);
    }

    [Fact]
    public void A_running_clock_makes_no_garbage()
    {
        Label clock = Make("0", 600, 100, 52);
        clock.Font = Font.Parse("medium digits");
        RunFor(700);
        Assert.Equal(0, Garbage.Of(() => RunFor(700)));

        void RunFor(int seconds)
        {
            Span<char> text = stackalloc char[8];
            for (int now = 0; now < seconds; now++)
            {
                text.TryWrite($"{now / 60}:{now % 60:00}", out int length);
                clock.Set(text[..length]);
                Layout.Update();
                Painter.Draw();
            }
        }
    }

    private Label Make(string text, float width, float height, float size)
    {
        var made = new SceneObject("label", _root);
        made.Rect.SizeDelta = new Vector2(width, height);
        return made.Add<Label>(l => (l.Text, l.Size, l.Font) = (text, size, Font.Medium));
    }
}
