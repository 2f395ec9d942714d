namespace Felt;

/// <summary>
/// The theme: colors, text looks and states by name, from "content/theme.xml". Colors that a template sets by name follow <see
/// cref="Dark"/> automatically; code that looks a color up listens to <see cref="Changed"/>.
/// </summary>
public static class Theme
{
    private sealed class Settings
    {
        public ThemeData? Data;
        public bool Dark;
        public Signal Changed = new();
    }

    private static readonly Static<Settings> s_settings = new(static () => new Settings());

    public static bool Dark
    {
        get => s_settings.Value!.Dark;
        set
        {
            if (s_settings.Value!.Dark == value)
                return;
            s_settings.Value.Dark = value;
            Changed.Fire();
        }
    }

    /// <summary>Fires after <see cref="Dark"/> has changed.</summary>
    public static Signal Changed => s_settings.Value!.Changed;

    public static Color Color(string name)
    {
        if (Data.Colors.TryGetValue(name, out var color))
            return Dark ? color.Dark : color.Light;
        Log.Error($"The theme has no colour '{name}'.");
        return Felt.Color.White;
    }

    public static TextLook? Look(string name) => Data.Looks.GetValueOrDefault(name);

    public static StateColors? States(string name) => Data.States.GetValueOrDefault(name);

    /// <summary>Replaces the theme from the content folder.</summary>
    internal static void Use(ThemeData data) => s_settings.Value!.Data = data;

    internal static ThemeData Data
    {
        get
        {
            Settings settings = s_settings.Value!;
            if (settings.Data is null)
            {
                settings.Data = ThemeData.Read("theme.xml", Content.Load<string>("theme") ?? "<Theme/>");
                foreach (string fault in settings.Data.Report.Faults)
                    Log.Error(fault);
            }
            return settings.Data;
        }
    }
}
