/*
 * Reads the C# sources as text and fails when a file mentions a name it must not, or when a line
 * is too long. The two name rules go through Sources(), which cuts out string literals and line
 * comments first, so that only code can break them. The width rule reads the raw text of the whole
 * repository instead of src alone. Paths are relative to the searched folder and use forward
 * slashes, which the path patterns rely on.
 */
using System.Text.RegularExpressions;

namespace Wendrel.Tests;

/// <summary>The walls between the folders, as rules over the source: which files must not name what.</summary>
public partial class HouseTests
{
    /// <summary>
    /// Each row picks files by a pattern over the path below src and gives a pattern that their
    /// code must not match. The first one takes Game/foundation/KRTUtil.Cards.cs, but not a KRT
    /// file that lies directly in Game, since it needs a second slash.
    /// </summary>
    [Theory]
    [InlineData("the framework names no product", @"^Game/.*/(KRT|VMC)[^/]*$", @"\b(Wendrel\w*|Wen[A-Z]\w*|GameLogic|GameManager)\b")]
    [InlineData("only Desktop names SDL or OpenGL", "^(?!Engine/Desktop/)", @"\b(SDL|SDL_\w+|Silk\.NET)\b")]
    [InlineData("the engine names nothing of the game", "^Engine", @"\b(KRT\w*|VMC\w*|Wendrel\w*|Velquist\w*|Klondike\w*)")]
    public void A_wall_holds(string rule, string files, string forbidden)
    {
        (string Path, string Code)[] inside = [.. Sources().Where(source => Regex.IsMatch(source.Path, files))];
        string[] breaches = [.. from source in inside from name in Regex.Matches(source.Code, forbidden) select $"{source.Path}: {name}"];

        // Without this, a renamed folder would leave the rule with no files to look at, and it
        // would pass.
        Assert.NotEmpty(inside);
        Assert.True(breaches.Length == 0, $"The rule is that {rule}:\n{string.Join('\n', breaches)}");
    }

    [Fact]
    public void The_foundation_names_nothing_above_app()
    {
        // Where these types live, and that the foundation offers or uses them, is fixed.
        string[] exceptions =
        [
            "KRTAtlas.cs: KRTTexturePacker",
            "KRTAtlas.cs: KRTTexturePackerResults",
            "KRTUtil.Cards.cs: KRTCard",
            "ListExtensions.cs: KRTCardShuffleRandomGenerator",
        ];
        (string Path, string Code)[] sources = [.. Sources()];
        // Files directly in Game count as neither above nor below, because the pattern asks for a
        // folder after Game.
        HashSet<string> typesAbove =
        [
            .. from source in sources
               where Regex.IsMatch(source.Path, @"^Game/(?!foundation/|app/)\w+/")
               from type in TypeDeclarations().Matches(source.Code)
               select type.Groups["name"].Value,
        ];

        IEnumerable<string> named =
            from source in sources
            where source.Path.StartsWith("Game/foundation/", StringComparison.Ordinal)
            from name in UnqualifiedNames().Matches(source.Code)
            where typesAbove.Contains(name.Value)
            select $"{Path.GetFileName(source.Path)}: {name}";

        // The lists must be equal, so an exception that is no longer needed fails too, and new
        // ones go in by ordinal order.
        Assert.Equal(exceptions, named.Distinct().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void No_line_is_wider_than_140_columns()
    {
        string[] tooWide =
        [
            .. from file in CodeFiles(Repository.Root)
               from line in file.Text.Split('\n').Index()
               where line.Item.Length > 140
               select $"{file.Path}:{line.Index + 1}",
        ];

        Assert.True(tooWide.Length == 0, $"Wrap these lines:\n{string.Join('\n', tooWide)}");
    }

    private static IEnumerable<(string Path, string Code)> Sources() =>
        CodeFiles(Path.Join(Repository.Root, "src")).Select(static file => (file.Path, TextsAndComments().Replace(file.Text, "")));

    /// <summary>
    /// Build output is left out at any depth, as generated sources there follow no house rules.
    /// </summary>
    private static IEnumerable<(string Path, string Text)> CodeFiles(string root) =>
        from file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
        let path = Path.GetRelativePath(root, file).Replace('\\', '/')
        where !path.Split('/').Any(static folder => folder is "bin" or "obj")
        select (path, File.ReadAllText(file));

    /// <summary>
    /// The closing quote sits in a group because a raw string literal cannot have a quote right
    /// before its own end. The leftmost match wins, so slashes inside a string do not start a
    /// comment.
    /// </summary>
    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*(")""")]
    private static partial Regex TextsAndComments();

    /// <summary>
    /// Only declarations at the very start of a line count, so indented, nested types are left out.
    /// </summary>
    [GeneratedRegex(@"^(public|internal) [a-z ]*(class|struct|interface|enum|record) (?<name>[A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex TypeDeclarations();

    // After a dot stands a member, such as a date's Month, which may be named like a type.
    [GeneratedRegex(@"(?<![.\w])[A-Z]\w*")]
    private static partial Regex UnqualifiedNames();
}
