namespace Felt;

/// <summary>The overflow check: builds screens without the game and finds the labels whose text does not fit.</summary>
internal static class OverflowCheck
{
    private static readonly (int Width, int Height, float Density)[] s_windows =
        [(1600, 1000, 96), (800, 600, 96), (900, 1400, 96), (2340, 1080, 420), (1080, 2340, 420)];

    /// <summary>Lays out every screen in each kind of window and each language. Ends the running program.</summary>
    /// <param name="register">Registers the classes and texts that screen files may name.</param>
    public static IReadOnlyList<string> Check(Action register, IReadOnlyList<string> languages, Action<string> setLanguage)
    {
        var faults = new List<string>();
        foreach (var window in s_windows)
        {
            Engine.Reset();
            var simulation = new Simulation(new StartOptions { Screen = window });
            Engine.Start(simulation.Host);
            register();
            Canvas canvas = Canvas.Create("samples", 0);
            foreach (string path in Content.List("screens"))
                CreateSample(path, canvas).Name = path;
            // Pages, states and buttons that are hidden at first must fit too.
            foreach (Label label in canvas.Object.AllBelow<Label>(inactive: true))
            {
                for (SceneObject? above = label.Object; above is not null; above = above.Parent)
                    above.Active = true;
            }
            foreach (string language in languages)
            {
                // A label reloads its text when it is enabled.
                canvas.Object.Active = false;
                setLanguage(language);
                canvas.Object.Active = true;
                simulation.Step();
                simulation.Step();
                faults.AddRange(FindOverflows(canvas.Object).Select(fault => $"{language} {window.Width}x{window.Height}: {fault}"));
            }
        }
        Engine.Reset();
        return faults;
    }

    /// <summary>Lists the overflowing labels below an object. Text fields are skipped, because they scroll.</summary>
    public static IEnumerable<string> FindOverflows(SceneObject root) => root.AllBelow<Label>()
        .Where(static label => label.Object.ActiveInTree && label.Rect.Width > 0)
        .Where(static label => label.Object.Above<TextField>() is null && label.Overflows)
        .Select(static label => $"\"{label.Text}\" overflows {label.Object.Path}");

    /// <summary>Creates a screen filled with its sample data.</summary>
    public static SceneObject CreateSample(string path, Canvas canvas)
    {
        Screens.Current.Samples = true;
        SceneObject screen = Content.Load<Template>(path)!.Create(canvas.Object);
        ShowVariants(screen);
        return screen;
    }

    /// <summary>Creates the layout variants for this window, which the view stack does in the game.</summary>
    private static void ShowVariants(SceneObject screen)
    {
        Conditions given = Window.IsPortrait ? Conditions.Portrait : Conditions.Landscape;
        float ratio = Math.Max(Window.Width, Window.Height) / (float)Math.Min(Window.Width, Window.Height);
        given |= ratio < 1.335f ? Conditions.Square : Conditions.Wide;
        foreach (Component component in screen.AllBelow<Component>(inactive: true))
        {
            if (component.GetType().GetField("layoutTemplates")?.GetValue(component) is List<Template> { Count: > 0 } variants)
                variants.Last(v => (v.Case & ~given) == 0).Create(component.Object);
        }
    }
}
