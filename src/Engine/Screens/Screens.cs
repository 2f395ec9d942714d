using System.Reflection;

namespace Felt;

/// <summary>
/// Loads screen files as templates: <c>Content.Load&lt;Template&gt;("screens/message-box")</c>. The game registers once which classes
/// <c>is</c> may name and which component shows a text by its key.
/// </summary>
public static class Screens
{
    /// <summary>The component type that looks up a text key and sets the label on the same object.</summary>
    internal sealed record TextSource(Type Type, Action<Component, string> SetKey, Func<string, bool> Has);

    internal sealed class Settings
    {
        public TypeNames Types { get; } = new();

        public TextSource? Texts { get; set; }

        public Library? Library { get; set; }

        /// <summary>Plans that were compiled ahead, until their template is first created.</summary>
        public Dictionary<string, Plan> Prepared { get; } = [];

        /// <summary>Whether the authored samples are shown, to draw screens without a game.</summary>
        public bool Samples { get; set; }
    }

    private static readonly Static<Settings> s_settings = new(static () => new Settings());

    internal static Settings Current => s_settings.Value!;

    /// <summary>The device condition. It is fixed for the whole run, unlike the window's shape.</summary>
    internal static Conditions Given => Window.IsTablet ? Conditions.Tablet : Conditions.Phone;

    /// <summary>Lets templates name the public classes of this assembly.</summary>
    public static void Use(Assembly classes) => Current.Types.Add(classes);

    /// <summary>Registers the component for a template's <c>text</c> attribute, and the test for whether a key exists.</summary>
    public static void UseTexts<T>(Action<T, string> setKey, Func<string, bool> has) where T : Component =>
        Current.Texts = new TextSource(typeof(T), (component, key) => setKey((T)component, key), has);

    /// <summary>Preloads the files and classes of a screen, which is most of the cost of its first opening.</summary>
    public static void Prepare(string path) => Compile(path);

    /// <summary>Compiles a screen and keeps the plan for its first opening. The window must be open, so that the device is known.</summary>
    public static void CompileAhead(string path) => Current.Prepared[path] = Compile(path);

    /// <summary>The template of a file such as "screens/header"; its faults go to the log when it is first created.</summary>
    internal static Template Load(string path)
    {
        Plan? plan = null;
        return new Template(path, parent => (plan ??= Compile(path)).Create(parent));
    }

    private static Plan Compile(string path)
    {
        if (Current.Prepared.Remove(path, out Plan? prepared))
            return prepared;
        var report = new Report();
        Library library = Current.Library ??= new Library(static p => Content.Load<string>(p), Theme.Data, report);
        int before = library.Report.Faults.Count;
        Plan plan = new Compiler(library, Current, Given).Compile(path);
        foreach (string fault in library.Report.Faults.Skip(before))
            Log.Error(fault);
        return plan;
    }
}
