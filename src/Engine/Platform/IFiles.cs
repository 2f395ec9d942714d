namespace Felt;

/// <summary>A folder of files by relative path with "/". A write is whole or not at all; failures are exceptions.</summary>
public interface IFiles
{
    /// <summary>The folder's full path, for the platform's own calls.</summary>
    string Root { get; }

    bool Exists(string path);

    byte[] Read(string path);

    void Write(string path, ReadOnlySpan<byte> content);

    void Delete(string path);

    /// <summary>Gives a file a name that is still free, without reading it.</summary>
    void Move(string path, string newPath);

    /// <summary>The files in a folder, by relative path in ordinal order.</summary>
    IReadOnlyList<string> List(string folder);

    DateTime Written(string path);
}
