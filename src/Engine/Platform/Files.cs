using System.Text;

namespace Felt;

/// <summary>The program's data folder. Paths are relative to it, with "/"; a write is whole or throws.</summary>
public static class Files
{
    private static readonly Static<IFiles> s_folder = new();

    internal static bool IsOpen => s_folder.Value is not null;

    private static IFiles All => s_folder.Value ?? throw new InvalidOperationException("Engine.Start has not been called.");

    /// <summary>The folder's full path, for what has to hand a file to others.</summary>
    public static string Root => All.Root;

    public static bool Exists(string path) => All.Exists(path);

    public static byte[] Read(string path) => All.Read(path);

    public static string ReadText(string path) => Encoding.UTF8.GetString(All.Read(path));

    public static void Write(string path, ReadOnlySpan<byte> content) => All.Write(path, content);

    public static void WriteText(string path, string text) => All.Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Does nothing when the file is missing.</summary>
    public static void Delete(string path) => All.Delete(path);

    /// <summary>Gives a file a name that is still free, without reading it.</summary>
    public static void Move(string path, string newPath) => All.Move(path, newPath);

    /// <summary>The files in a folder, by relative path in ordinal order; none when it is missing.</summary>
    public static IReadOnlyList<string> List(string folder = "") => All.List(folder);

    /// <summary>When the file was last written, in universal time.</summary>
    public static DateTime Written(string path) => All.Written(path);

    /// <summary>May come before <see cref="Engine.Start"/>, so that the folder is read while the window opens.</summary>
    internal static void Open(IFiles folder) => s_folder.Value = folder;
}
