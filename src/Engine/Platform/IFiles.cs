namespace Felt;

/// <summary>A folder of files, addressed by relative paths with "/". Writes are atomic; failures throw.</summary>
public interface IFiles
{
    /// <summary>The folder's full path, for the platform's own calls.</summary>
    string Root { get; }

    bool Exists(string path);

    byte[] Read(string path);

    void Write(string path, ReadOnlySpan<byte> content);

    void Delete(string path);

    /// <summary>Renames a file without reading it. The new path must not exist.</summary>
    void Move(string path, string newPath);

    /// <summary>The files in a folder, by relative path in ordinal order.</summary>
    IReadOnlyList<string> List(string folder);

    DateTime Written(string path);
}
