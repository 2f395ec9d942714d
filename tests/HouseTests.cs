using System.Text.RegularExpressions;

namespace Wendrel.Tests;

/// <summary>The walls between the folders, as rules over the source: which files must not name what.</summary>
public partial class HouseTests
{
    [Theory]
    [InlineData("the framework names no product", @"^Game/.*/(KRT|VMC)[^/]*$", @"\b(Wendrel\w*|Wen[A-Z]\w*|GameLogic|GameManager)\b")]
    [InlineData("only Desktop names SDL or OpenGL", "^(?!Engine/Desktop/)", @"\b(SDL|SDL_\w+|Silk\.NET)\b")]
    public void A_wall_holds(string rule, string files, string forbidden)
    {
        (string Path, string Code)[] inside = [.. Sources().Where(source => Regex.IsMatch(source.Path, files))];
        string[] breaches = [.. from source in inside from name in Regex.Matches(source.Code, forbidden) select $"{source.Path}: {name}"];

        Assert.NotEmpty(inside);
        Assert.True(breaches.Length == 0, $"The rule is that {rule}:\n{string.Join('\n', breaches)}");
    }

    private static IEnumerable<(string Path, string Code)> Sources()
    {
        string root = Path.Join(Repository.Root, "src");
        return
            from file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(root, file).Replace('\\', '/')
            where path.Split('/')[1] is not ("bin" or "obj")
            select (path, TextsAndComments().Replace(File.ReadAllText(file), ""));
    }

    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*(")""")]
    private static partial Regex TextsAndComments();
}
