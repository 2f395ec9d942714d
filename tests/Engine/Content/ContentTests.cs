/*
 * Checks how Content finds and lists files by their path without extension, and searches the
 * drawings below Content.Root for ids used twice.
 */
using System.Xml.Linq;

namespace Wendrel.Tests;

public class ContentTests
{
    [Fact]
    public void Files_are_found_without_extension_and_shared()
    {
        Engine.Reset();
        Assert.Same(Content.Load<Drawing>("art/icons/crown"), Content.Load<Drawing>("art/icons/crown"));
        Assert.Null(Content.Load<Drawing>("art/icons/no-such"));
        IReadOnlyList<string> icons = Content.List("art/icons");
        Assert.Contains("art/icons/crown", icons);
        // The list must come in ordinal order, not in whatever order the file system gives.
        Assert.Equal(icons.Order(StringComparer.Ordinal), icons);
        Assert.Empty(Content.List("no-such"));
    }

    [Fact]
    public void Hidden_files_are_no_content()
    {
        string folder = Directory.CreateTempSubdirectory("wendrel-test-").FullName;
        File.WriteAllText(Path.Combine(folder, "crown.svg"), "");
        File.WriteAllText(Path.Combine(folder, ".DS_Store"), "");
        // Listing goes by name alone: the empty crown.svg counts, though it holds no drawing, and
        // .DS_Store does not.
        Assert.Equal([$"{folder}/crown"], Content.List(folder));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Parts_of_a_drawing_have_names_of_their_own()
    {
        // A second part of the same name is never drawn: the first one appears in its place.
        var faults = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Content.Root, "*.svg", SearchOption.AllDirectories))
        {
            string?[] names =
                [.. XDocument.Load(file).Descendants().Select(static e => e.Attribute("id")?.Value).Where(static id => id is not null)];
            // Faulty files are gathered first, so that one failing run names them all.
            if (names.Distinct().Count() != names.Length)
                faults.Add(Path.GetRelativePath(Content.Root, file));
        }
        Assert.Empty(faults);
    }
}
