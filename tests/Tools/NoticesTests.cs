/*
 * Holds the notices to what the game ships: packages of the restored graph that bring runtime
 * assets must stand there in backticks, so a restore has to come first.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Wendrel.Tests;

public class NoticesTests
{
    [Fact]
    public void Every_package_that_ships_is_named_in_the_notices()
    {
        string notices = File.ReadAllText(Path.Join(Repository.Root, "THIRD-PARTY-NOTICES.md"));
        JsonNode assets = JsonNode.Parse(File.ReadAllText(Path.Join(Repository.Root, "src/Game/obj/project.assets.json")))!;
        // The version goes, and so does the platform: "X.NativeAssets.Linux/1.0" becomes
        // "X.NativeAssets".
        string[] shipped = [.. assets["targets"]!.AsObject().SelectMany(target => target.Value!.AsObject())
            .Where(library => (string?)library.Value!["type"] == "package" && library.Value["runtime"] is not null)
            .Select(library => Regex.Replace(library.Key, @"(?<=NativeAssets)\..*|/.*", ""))];

        // Assert.All passes on an empty array, so a query that finds nothing must fail here.
        Assert.Contains("SkiaSharp", shipped);
        Assert.All(shipped, package => Assert.Contains($"`{package}`", notices, StringComparison.Ordinal));
    }
}
