/*
 * Maps recipe names to the text files of one folder and caches what it reads.
 */
using System.Collections.Concurrent;

namespace Wendrel.Tools.Sounds;

/// <summary>The recipes of a folder by name, each read on first use.</summary>
internal sealed class RecipeBook(string folder)
{
    private readonly ConcurrentDictionary<string, Recipe> _recipes = new(StringComparer.Ordinal);

    public IEnumerable<string> Names =>
        Directory.GetFiles(folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)!).Order(StringComparer.Ordinal);

    /// <summary>
    /// Threads that race for a name may read its file twice, but they share the one stored
    /// instance.
    /// </summary>
    public Recipe this[string name] => _recipes.GetOrAdd(name, _ => Recipe.Read(Path.Combine(folder, name + ".txt")));

    public bool Has(string name) => File.Exists(Path.Combine(folder, name + ".txt"));
}
