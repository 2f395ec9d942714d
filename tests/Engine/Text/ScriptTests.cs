namespace Wendrel.Tests;

public sealed class ScriptTests : IDisposable
{
    private readonly EngineTest _test = EngineTest.Start(static () => { });

    public void Dispose() => _test.Dispose();

    /// <summary>A bar stands wherever a line may end.</summary>
    [Theory]
    [InlineData("山|札|を、|「め|く|る」。")]
    [InlineData("胜|率|50%|的|(牌)!")]
    [InlineData("카드를 |옮기세요.")]
    public void Lines_break_where_the_script_allows(string marked)
    {
        var flow = new TextFlow();
        flow.Read(marked.Replace("|", "", StringComparison.Ordinal), Font.Regular, 50, raw: false, static _ => null);
        flow.Break(0.01f);
        int[] lengths = [.. flow.Lines.ToArray().Select(line => flow.Pieces[line.First..line.End].ToArray().Sum(static p => p.Length))];
        Assert.Equal(marked.Split('|').Select(static line => line.Length), lengths);
    }

    [CjkTheory]
    [InlineData("山", "川")]
    public void Lettering_paints_the_letters_of_the_system_and_no_boxes(string one, string other)
    {
        using Bitmap first = Lettering.Paint(one, 600, 40, 0, Color.White), second = Lettering.Paint(other, 600, 40, 0, Color.White);
        Assert.NotEqual(first.Encode(PictureFormat.Png), second.Encode(PictureFormat.Png));
    }

    [Theory]
    [InlineData("A caption much longer than the button", 500, 144, false)]
    [InlineData("A caption much longer than the button", 300, 60, true)]
    [InlineData("Unbreakablelongword", 300, 144, true)]
    public void A_label_knows_when_it_overflows_at_its_smallest_size(string text, float width, float height, bool overflows)
    {
        var label = new SceneObject("label", Canvas.Create("canvas", 0).Object).Add<Label>();
        label.Rect.SetSize(new Vector2(width, height));
        (label.Text, label.Size, label.MinSize) = (text, 56, 34);
        Assert.Equal(overflows, OverflowCheck.FindOverflows(label.Object).Any());
    }
}
