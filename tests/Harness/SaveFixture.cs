namespace Wendrel.Tests;

/// <summary>What the tests of old and of damaged saves share.</summary>
internal static class SaveFixture
{
    /// <summary>What loading may log about a damaged save.</summary>
    public static readonly string[] LoadErrors =
    [
        "The file is corrupt", "FileDecryption", "File not found", "DeserializeFail", "Unsupported type", "PlayerPrefsLoadException",
        "FailedToLoadAll", "DirectoryException",
    ];

    /// <summary>Written by the first version of the game. It is never made anew.</summary>
    public static string FirstVersionSave =>
        File.ReadAllText(Path.Join(Repository.Root, "tests/Game/foundation/saves/first-version.txt"));
}
