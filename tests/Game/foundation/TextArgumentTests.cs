using System.Globalization;
using System.Text.RegularExpressions;
using KRT.Localization;

namespace Wendrel.Tests;

/// <summary>
/// Texts are format strings, filled in far from where they are written. A placeholder that no caller fills would throw, or show,
/// at the moment a screen opens: so every call in the game's code is checked against its English text.
/// </summary>
public sealed partial class TextArgumentTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_text_takes_the_arguments_that_its_callers_give()
    {
        var faults = new List<string>();
        int calls = 0;
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Repository.Root, "src", "Game"), "*.cs", SearchOption.AllDirectories))
        {
            string source = File.ReadAllText(file);
            foreach (Match call in Calls().Matches(source))
            {
                List<string> arguments = ArgumentsAt(source, call.Index + call.Length);
                foreach (Match key in Keys().Matches(arguments[0]))
                {
                    calls++;
                    string text = LocString.Parse(key.Groups[1].Value).GetEnglish();
                    int wanted = Placeholders().Matches(text)
                        .Select(static m => int.Parse(m.Groups[1].ValueSpan, CultureInfo.InvariantCulture) + 1).DefaultIfEmpty(0).Max();
                    int given = arguments.Count - 1;
                    // An array of arguments may hold any number; a text without arguments may still be filled in later.
                    bool isFilledLater = given == 0 && call.Groups["later"].Success;
                    if (wanted > given && !isFilledLater
                        && !(given == 1 && arguments[1].Contains("args", StringComparison.OrdinalIgnoreCase)))
                        faults.Add($"{Path.GetFileName(file)}: {key.Value} wants {wanted} arguments and gets {given}: {text}");
                }
            }
        }
        Assert.Empty(faults);
        Assert.True(calls > 200, $"Only {calls} calls were found.");
    }

    /// <summary>The arguments of a call whose first one begins here, cut at the commas that belong to the call itself.</summary>
    private static List<string> ArgumentsAt(string source, int start)
    {
        var arguments = new List<string>();
        int depth = 0, from = start;
        for (int i = start; ; i++)
        {
            switch (source[i])
            {
                case '"':
                    while (source[++i] != '"')
                        i += source[i] == '\\' ? 1 : 0;
                    break;
                case '(' or '[' or '{':
                    depth++;
                    break;
                case ',' when depth == 0:
                    arguments.Add(source[from..i]);
                    from = i + 1;
                    break;
                case ')' or ']' or '}' when depth-- == 0:
                    arguments.Add(source[from..i]);
                    return arguments;
            }
        }
    }

    [GeneratedRegex(@"(?<later>Format\w*\((?:[^;(]*,\s*)?)?"
        + @"\b(?:KRTLocalization\.Get|KRTLocalization\.GetTranslatedValue|KRTLocalization\.GetEnglishString|SetOverrideId|\bText)"
        + @"\((?=[^;]*?LocKey\.)")]
    private static partial Regex Calls();

    [GeneratedRegex(@"LocKey\.((?:KRT|Game)\.\w+)")]
    private static partial Regex Keys();

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholders();
}
