using System.Reflection;
using SkiaSharp;

namespace Felt;

/// <summary>The program's own typeface in its weights, and the system's typefaces for characters that it lacks.</summary>
internal sealed class Typefaces
{
    private static readonly Static<Typefaces> s_all = new(static () => new Typefaces());

    private readonly Dictionary<int, Typeface> _own = [];
    private readonly Dictionary<(int Weight, int Character), Typeface> _fallbacks = [];
    private readonly Dictionary<string, Typeface> _system = [];
    private readonly List<(int Weight, Typeface Typeface)> _found = [];
    private string? _family, _language;
    private int _count;

    public static Typefaces All => s_all.Value!;

    /// <summary>When false, system typefaces are not used, as on a machine without fonts.</summary>
    public bool UsesSystem { get; set; } = true;

    /// <summary>The language whose glyph variants are used, such as "ja" or "zh-TW".</summary>
    public string Language => _language ?? (Engine.IsRunning ? Engine.Host.Platform.Language : "en");

    public Typeface Own(int weight)
    {
        if (_own.TryGetValue(weight, out Typeface? known))
            return known;
        string name = weight switch
        {
            < 450 => "Inter-Regular.ttf",
            < 550 => "Inter-Medium.ttf",
            < 650 => "Inter-SemiBold.ttf",
            _ => "Inter-Bold.ttf",
        };
        using Stream file = Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!;
        return _own[weight] = new Typeface(SKTypeface.FromStream(file), ++_count);
    }

    public void UseFallback(string? family, string? language)
    {
        if (family == _family && language == _language)
            return;
        (_family, _language) = (family, language);
        _fallbacks.Clear();
        _found.Clear();
        Shaping.Shared.Clear();
    }

    /// <summary>The typeface to show a character with.</summary>
    public Typeface For(int weight, int character)
    {
        Typeface own = Own(weight);
        if (character < 0x250 || own.Has(character))
            return own;
        if (_fallbacks.TryGetValue((weight, character), out Typeface? known))
            return known;
        return _fallbacks[(weight, character)] = FindInSystem(weight, character) ?? own;
    }

    private Typeface? FindInSystem(int weight, int character)
    {
        if (!UsesSystem)
            return null;
        // Querying the system is slow, and a typeface with one character of a script usually has the others too.
        foreach ((int foundFor, Typeface earlier) in _found)
        {
            if (foundFor == weight && earlier.Has(character))
                return earlier;
        }
        SKTypeface? found = SKFontManager.Default.MatchCharacter(
            _family, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, [Language], character);
        if (found is null)
            return null;
        string name = $"{found.FamilyName} {found.FontWeight}";
        if (!_system.TryGetValue(name, out Typeface? typeface))
            _system[name] = typeface = new Typeface(found, ++_count);
        _found.Add((weight, typeface));
        return typeface;
    }
}
