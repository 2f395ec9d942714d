using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Felt;

/// <summary>The start options from the command line.</summary>
public sealed partial record StartOptions
{
    public const string Help = """
        --screen 1080x2340@420     show the picture of a screen of this size and density, scaled into the window
        --data DIR                 keep all data in this folder
        --now 2026-12-31T23:50     let the clock begin at this local time
        --app-version 1.2.3        run as this version
        --link URI                 open a link of the program
        """;

    // Beyond these limits textures exceed the GPU's maximum, layouts do not fit, and date arithmetic overflows.
    private const int ShortestSide = 200, LongestSide = 8192, LowestDensity = 48, HighestDensity = 800;
    private const int FirstYear = 1970, LastYear = 2999;

    /// <summary>The program's name: title of the window and name of the data folder.</summary>
    public string Name { get; init; } = Assembly.GetEntryAssembly()?.GetName().Name ?? "Felt";

    /// <summary>A fixed size and density for the frame, which is scaled into the window: "1080x2340@420".</summary>
    public (int Width, int Height, float Density)? Screen { get; init; }

    public string? Data { get; init; }

    /// <summary>Moves the clock so that the program starts at this local time.</summary>
    public DateTime? Now { get; init; }

    /// <summary>All assemblies carry the Version of Directory.Build.props; the entry assembly may be a test runner with its own.</summary>
    public string Version { get; init; } = typeof(StartOptions).Assembly.GetName().Version!.ToString(fieldCount: 3);

    public string? Link { get; init; }

    /// <summary>
    /// Parses "--name value" and "--name=value"; anything else throws a <see cref="FormatException"/> with a message for the user.
    /// </summary>
    public static StartOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new StartOptions();
        for (int i = 0; i < arguments.Count; i++)
        {
            string[] parts = arguments[i].Split('=', 2);
            if (parts[0] is not ("--screen" or "--data" or "--now" or "--app-version" or "--link"))
                throw new FormatException($"'{parts[0]}' is no option of this program.");
            string value = parts.Length == 2 ? parts[1] : i + 1 < arguments.Count ? arguments[++i] : "";
            if (value == "")
                throw new FormatException($"{parts[0]} needs a value.");
            options = parts[0] switch
            {
                "--screen" => options with { Screen = ParseScreen(value) },
                "--data" => options with { Data = value },
                "--now" => options with { Now = ParseTime(value) },
                "--app-version" => options with { Version = value },
                _ => options with { Link = value },
            };
        }
        return options;
    }

    private static (int, int, float) ParseScreen(string text)
    {
        Match match = ScreenPattern().Match(text);
        if (!match.Success)
            throw new FormatException($"'{text}' is no screen; write it like 1080x2340@420.");
        CultureInfo plain = CultureInfo.InvariantCulture;
        float density = match.Groups[3].Success ? float.Parse(match.Groups[3].ValueSpan, plain) : 96;
        var (width, height) = (int.Parse(match.Groups[1].ValueSpan, plain), int.Parse(match.Groups[2].ValueSpan, plain));
        if (Math.Min(width, height) < ShortestSide || Math.Max(width, height) > LongestSide)
            throw new FormatException($"'{text}' is no screen; give each side {ShortestSide} to {LongestSide} pixels.");
        if (density is < LowestDensity or > HighestDensity)
            throw new FormatException($"'{text}' is no screen; give it a density of {LowestDensity} to {HighestDensity}.");
        return (width, height, density);
    }

    private static DateTime ParseTime(string text)
    {
        if (!DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out DateTime time))
            throw new FormatException($"'{text}' is no time; write it like 2026-12-31T23:50.");
        if (time.Year is < FirstYear or > LastYear)
            throw new FormatException($"'{text}' is too far away; choose a year from {FirstYear} to {LastYear}.");
        return time;
    }

    [GeneratedRegex(@"^([1-9]\d{1,4})x([1-9]\d{1,4})(?:@([1-9]\d{1,3}))?$", RegexOptions.CultureInvariant)]
    private static partial Regex ScreenPattern();
}
