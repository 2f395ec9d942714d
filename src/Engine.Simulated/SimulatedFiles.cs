namespace Felt;

/// <summary>A simulated data folder in memory, which can fail like a real disk and outlives the program that wrote to it.</summary>
public sealed class SimulatedFiles : IFiles
{
    private readonly SortedDictionary<string, (byte[] Content, DateTime Written)> _files = new(StringComparer.Ordinal);

    /// <summary>Simulates a full disk: writes fail and existing files stay.</summary>
    public bool FailWrites { get; set; }

    /// <summary>Selects individual files that cannot be written.</summary>
    public Predicate<string> FailWritesTo { get; set; } = static _ => false;

    public bool FailReads { get; set; }

    /// <summary>Creates the exception that a simulated failure throws.</summary>
    public Func<string, Exception> Fault { get; set; } = static what => new IOException(what);

    /// <summary>Supplies the write times of files.</summary>
    public required IClock Clock { get; set; }

    public int Writes { get; private set; }

    public string Root => "/simulated";

    public bool Exists(string path) => _files.ContainsKey(path);

    public byte[] Read(string path)
    {
        if (FailReads)
            throw Fault($"Simulated fault reading {path}");
        return _files.TryGetValue(path, out var file) ? [.. file.Content] : throw new FileNotFoundException($"There is no {path}", path);
    }

    public void Write(string path, ReadOnlySpan<byte> content)
    {
        if (FailWrites || FailWritesTo(path))
            throw Fault($"Simulated fault writing {path}");
        Writes++;
        _files[path] = (content.ToArray(), Clock.UtcNow);
    }

    public void Delete(string path)
    {
        if (FailWrites)
            throw Fault($"Simulated fault deleting {path}");
        _files.Remove(path);
    }

    public void Move(string path, string newPath)
    {
        if (FailWrites || FailWritesTo(newPath))
            throw Fault($"Simulated fault moving {path}");
        _files.Add(newPath, _files[path]);
        _files.Remove(path);
    }

    public IReadOnlyList<string> List(string folder)
    {
        string start = folder is "" or "." ? "" : folder.TrimEnd('/') + "/";
        return [.. _files.Keys.Where(path => path.StartsWith(start, StringComparison.Ordinal) && path.IndexOf('/', start.Length) < 0)];
    }

    public DateTime Written(string path) => _files.TryGetValue(path, out var file) ? file.Written : default;

    /// <summary>Truncates a file to its first half and corrupts the last byte, as a failing disk does.</summary>
    public void Damage(string path)
    {
        byte[] content = _files[path].Content[..(_files[path].Content.Length / 2)];
        if (content.Length > 0)
            content[^1] ^= 0x5A;
        _files[path] = (content, _files[path].Written);
    }
}
