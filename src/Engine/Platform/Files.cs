using System.Text;

namespace Felt;

/// <summary>The files of the program's data folder. Paths are relative and use "/". A write is atomic, and throws on failure.</summary>
public static class Files
{
    private static readonly Static<IFiles> s_folder = new();

    internal static bool IsOpen => s_folder.Value is not null;

    private static IFiles All => s_folder.Value ?? throw new InvalidOperationException("Engine.Start has not been called.");

    /// <summary>The folder's full path, for passing files to other code or programs.</summary>
    public static string Root => All.Root;

    public static bool Exists(string path) => All.Exists(path);

    public static byte[] Read(string path) => All.Read(path);

    public static string ReadText(string path) => Encoding.UTF8.GetString(All.Read(path));

    public static void Write(string path, ReadOnlySpan<byte> content) => All.Write(path, content);

    public static void WriteText(string path, string text) => All.Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Does nothing when the file is missing.</summary>
    public static void Delete(string path) => All.Delete(path);

    /// <summary>Renames a file without reading it. The new path must not exist.</summary>
    public static void Move(string path, string newPath) => All.Move(path, newPath);

    /// <summary>The relative paths of the files in a folder, in ordinal order; empty when it is missing.</summary>
    public static IReadOnlyList<string> List(string folder = "") => All.List(folder);

    /// <summary>When the file was last written, in UTC.</summary>
    public static DateTime Written(string path) => All.Written(path);

    /// <summary>May be called before <see cref="Engine.Start"/>, so that the folder can be read while the window opens.</summary>
    internal static void Open(IFiles folder) => s_folder.Value = folder;
}
