namespace KRT.Common;

/// <summary>
/// Pictures named by web addresses, as files of one folder. Nothing is downloaded: the cache finds, reports and deletes what is there.
/// </summary>
public sealed class KRTWebImageCache(string cacheDirectoryFilepath) : KRTISaveable
{
    public const string PREFS_CACHE_COMPLETED_DOWNLOADS = "WEB_IMAGE_COMPLETED_DOWNLOADS";

    private const char COMPLETED_DOWNLOAD_SEPARATOR = '\u0002';

    private readonly HashSet<string> completedDownloads = new(StringComparer.Ordinal);

    /// <summary>Starts nothing and never calls back.</summary>
    public void CacheImage(string url, int timeoutSecs, Action<string, bool>? callback) { }

    public void WaitForAllDownloadsToComplete(Action? callback) => callback?.Invoke();

    public bool IsImageCached(string url) => completedDownloads.Contains(FileNameOf(url)) && Files.Exists(GetFilepathForUrl(url));

    public string GetFilepathForUrl(string url) => $"{cacheDirectoryFilepath}/{FileNameOf(url)}";

    public IReadOnlyList<string> GetAllLocalImageFilepaths() => Files.List(cacheDirectoryFilepath);

    /// <summary>Deletes what was not asked for in this run, and that is everything. What cannot be deleted stays cached.</summary>
    public void DeleteUnusedImages()
    {
        foreach (string path in GetAllLocalImageFilepaths())
        {
            if (TryDelete(path))
                completedDownloads.Remove(FileNameOf(path));
        }
    }

    public void DeleteAll()
    {
        foreach (string path in GetAllLocalImageFilepaths())
            TryDelete(path);
        completedDownloads.Clear();
    }

    public void SaveMyData(KRTIStorageWriter argWriter) => argWriter.SetString(
        PREFS_CACHE_COMPLETED_DOWNLOADS, string.Concat(completedDownloads.Select(static name => name + COMPLETED_DOWNLOAD_SEPARATOR)));

    public void LoadMyData(KRTIStorageReader argReader)
    {
        completedDownloads.Clear();
        completedDownloads.UnionWith(argReader.GetString(PREFS_CACHE_COMPLETED_DOWNLOADS, "")
            .Split(COMPLETED_DOWNLOAD_SEPARATOR, StringSplitOptions.RemoveEmptyEntries));
    }

    private static bool TryDelete(string path)
    {
        try
        {
            Files.Delete(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static string FileNameOf(string url) => url[(url.LastIndexOf('/') + 1)..];
}
