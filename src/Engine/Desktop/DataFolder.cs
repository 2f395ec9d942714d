namespace Felt;

/// <summary>The data folder on disk. Each write goes to a temporary file, which then replaces the old file.</summary>
public sealed class DataFolder : IFiles, IDisposable
{
    private const string Unfinished = ".part";
    private const int Retries = 5, ReadRetries = 8;

    private readonly IDisposable? _claim;
    private readonly string _inside;

    /// <param name="root">The folder; created if it is missing.</param>
    /// <param name="claim">The lock that keeps other instances out of the folder; disposed with this object.</param>
    public DataFolder(string root, IDisposable? claim = null)
    {
        Root = Path.GetFullPath(root);
        _inside = Path.EndsInDirectorySeparator(Root) ? Root : Root + Path.DirectorySeparatorChar;
        Directory.CreateDirectory(Root);
        _claim = claim;
    }

    public string Root { get; }

    public bool Exists(string path) => File.Exists(Full(path));

    public byte[] Read(string path)
    {
        byte[] content = [];
        // A save that another program holds for a moment must not pass for a damaged one.
        Retry(() => content = File.ReadAllBytes(Full(path)), ReadRetries);
        return content;
    }

    public void Write(string path, ReadOnlySpan<byte> content)
    {
        string full = Full(path), part = full + Unfinished;
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        using (var stream = new FileStream(part, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        Retry(() => File.Move(part, full, overwrite: true));
    }

    public void Delete(string path)
    {
        string full = Full(path);
        if (File.Exists(full))
            File.Delete(full);
    }

    public void Move(string path, string newPath) => File.Move(Full(path), Full(newPath));

    public IReadOnlyList<string> List(string folder)
    {
        string full = Full(folder);
        if (!Directory.Exists(full))
            return [];
        return [.. Directory.EnumerateFiles(full)
            .Where(static f => !f.EndsWith(Unfinished, StringComparison.Ordinal))
            .Select(f => Path.GetRelativePath(Root, f).Replace('\\', '/'))
            .Order(StringComparer.Ordinal)];
    }

    public DateTime Written(string path) => File.GetLastWriteTimeUtc(Full(path));

    public void Dispose() => _claim?.Dispose();

    /// <summary>
    /// On Windows a file cannot be read or replaced while a backup, a virus scanner or an indexer holds it. Five retries take 0.3 s in all,
    /// eight take 2.5 s. A missing file fails at once.
    /// </summary>
    internal static void Retry(Action access, int retries = Retries)
    {
        for (int retry = 0; ; retry++)
        {
            try
            {
                access();
                return;
            }
            catch (Exception e) when (retry < retries &&
                e is (IOException or UnauthorizedAccessException) and not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(10 << retry);
            }
        }
    }

    private string Full(string path)
    {
        string full = Path.GetFullPath(Path.Combine(Root, path));
        if (full != Root && !full.StartsWith(_inside, StringComparison.Ordinal))
            throw new ArgumentException($"'{path}' lies outside the data folder.", nameof(path));
        return full;
    }
}
