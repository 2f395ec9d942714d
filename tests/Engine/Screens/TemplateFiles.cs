namespace Wendrel.Tests;

/// <summary>Screen files written in a test, with the classes they name.</summary>
internal sealed class TemplateFiles
{
    private readonly Dictionary<string, string> _files = [];
    private readonly Report _report = new();

    public TemplateFiles(string theme = "<Theme/>")
    {
        Engine.Reset();
        Theme = ThemeData.Read("theme.xml", theme);
        Felt.Theme.Use(Theme);
        Screens.Use(typeof(TemplateFiles).Assembly);
    }

    public ThemeData Theme { get; }

    public IReadOnlyList<string> Faults => _report.Faults;

    public TemplateFiles Add(string path, string xml)
    {
        _files[path] = xml;
        return this;
    }

    public SceneObject Create(string xml, Conditions given = Conditions.Tablet)
    {
        _files["screens/test"] = xml;
        Plan plan = Compile(given);
        Assert.Empty(_report.Faults);
        return new Template("test", plan.Create).Create(new SceneObject("root", isRect: true));
    }

    public IReadOnlyList<string> FaultsOf(string xml, Conditions given = Conditions.Tablet)
    {
        _files["screens/test"] = xml;
        Compile(given);
        return _report.Faults;
    }

    private Plan Compile(Conditions given) =>
        new Compiler(new Library(_files.GetValueOrDefault, Theme, _report), Screens.Current, given).Compile("screens/test");
}

public class TestPanel : Component
{
    public List<Template> layoutTemplates = [];
    public Label title = null!;
    public TestButton? button;
    public Label? inner;
    public CanvasGroup? group;
    public RectTransform? place;
    public TestRow[] rows = [];
    public List<Template> cells = [];
    public float reach;
    public Color tone;
    public TestMark? mark;
}

public sealed class TestButton : Button
{
    public Label label = null!;
    public Graphic? target;
}

public sealed class TestRow
{
    public Label name = null!;
    public int number;
}

public sealed class TestMark : Component
{
    public Align align;
}
