namespace Felt;

/// <summary>
/// Loads authored content by its path below the folder "content", without extension: <c>Load&lt;Sprite&gt;("art/crown")</c>. Loaded objects
/// are cached and shared. A missing file yields null.
/// </summary>
public static partial class Content
{
    private static readonly Static<Dictionary<(Type, string), object>> s_loaded = new(static () => []);

    /// <summary>The content folder: beside the program, or above it when it runs from the source tree.</summary>
    public static string Root { get; } = FindRoot();

    public static T? Load<T>(string path) where T : class
    {
        if (s_loaded.Value!.TryGetValue((typeof(T), path), out object? loaded) && loaded.Live() is T kept)
            return kept;
        T? made = Read<T>(path);
        if (made is not null)
            s_loaded.Value![(typeof(T), path)] = made;
        return made;
    }

    /// <summary>Loads without caching or sharing, for a caller that manages the object's lifetime itself.</summary>
    public static T? Read<T>(string path) where T : class
    {
        if (!s_loaders.Value!.TryGetValue(typeof(T), out Loader? loader))
            throw new InvalidOperationException($"Nothing loads a {typeof(T).Name}.");
        foreach (string extension in loader.Extensions)
        {
            string file = Path.Combine(Root, path.EndsWith(extension, StringComparison.Ordinal) ? path : path + extension);
            if (!File.Exists(file))
                continue;
            return (T)(loader.FromFile ? loader.Read([], file) : loader.Read(File.ReadAllBytes(file), path));
        }
        return null;
    }

    /// <summary>The paths of the files in a folder, without extension, in ordinal order.</summary>
    public static IReadOnlyList<string> List(string folder)
    {
        string full = Path.Combine(Root, folder);
        if (!Directory.Exists(full))
            return [];
        var paths = new SortedSet<string>(StringComparer.Ordinal);
        foreach (string file in Directory.EnumerateFiles(full))
        {
            // macOS leaves a ".DS_Store" in each folder that was looked at.
            if (!Path.GetFileName(file).StartsWith('.'))
                paths.Add($"{folder}/{Path.GetFileNameWithoutExtension(file)}");
        }
        return [.. paths];
    }

    private static string FindRoot()
    {
        for (string? at = AppContext.BaseDirectory; at is not null; at = Path.GetDirectoryName(at))
        {
            string folder = Path.Combine(at, "content");
            if (Directory.Exists(folder))
                return folder;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
