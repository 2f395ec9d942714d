namespace KRT.Common;

/// <summary>
/// Pictures named by web addresses, as files of one folder. Without a source nothing is downloaded: the cache then finds, reports
/// and deletes what is there.
/// </summary>
public sealed class KRTWebImageCache(string cacheDirectoryFilepath, KRTIImageSource? source = null) : KRTISaveable
{
    public const string PREFS_CACHE_COMPLETED_DOWNLOADS = "WEB_IMAGE_COMPLETED_DOWNLOADS";

    private const char COMPLETED_DOWNLOAD_SEPARATOR = '\u0002';

    private readonly HashSet<string> completedDownloads = new(StringComparer.Ordinal), imagesCachedThisSession = new(StringComparer.Ordinal);
    private readonly Dictionary<string, KRTIImageDownload> imagesDownloading = new(StringComparer.Ordinal);
    private readonly KRTEvent onAllDownloadsCompleted = new();

    /// <summary>
    /// Fetches a picture, unless it is there or on its way, and tells whether it has come. Without a source it starts nothing and never
    /// calls back.
    /// </summary>
    public KRTIImageDownload? CacheImage(string url, int timeoutSecs, Action<string, bool>? callback)
    {
        if (source is null)
            return null;
        string name = FileNameOf(url);
        imagesCachedThisSession.Add(name);
        if (imagesDownloading.TryGetValue(name, out KRTIImageDownload? running))
            return running;
        if (IsImageCached(url))
        {
            callback?.Invoke(url, true);
            return null;
        }
        return imagesDownloading[name] = source.Download(url, timeoutSecs, picture =>
        {
            imagesDownloading.Remove(name);
            bool success = picture is not null && TryWrite(url, picture);
            if (success)
                completedDownloads.Add(name);
            callback?.Invoke(url, success);
            if (imagesDownloading.Count > 0)
                return;
            onAllDownloadsCompleted.Trigger();
            onAllDownloadsCompleted.ClearAll();
        });
    }

    public void WaitForAllDownloadsToComplete(Action? callback)
    {
        if (callback is null)
            return;
        if (imagesDownloading.Count == 0)
            callback();
        else
            onAllDownloadsCompleted.Subscribe(callback);
    }

    public bool IsImageCached(string url)
    {
        string name = FileNameOf(url);
        return !imagesDownloading.ContainsKey(name) && completedDownloads.Contains(name) && Files.Exists(GetFilepathForUrl(url));
    }

    public string GetFilepathForUrl(string url) => $"{cacheDirectoryFilepath}/{FileNameOf(url)}";

    public IReadOnlyList<string> GetAllLocalImageFilepaths() => Files.List(cacheDirectoryFilepath);

    /// <summary>Deletes what was not asked for in this run. What cannot be deleted stays cached.</summary>
    public void DeleteUnusedImages()
    {
        foreach (string path in GetAllLocalImageFilepaths())
        {
            if (!imagesCachedThisSession.Contains(FileNameOf(path)) && TryDelete(path))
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

    private bool TryWrite(string url, byte[] picture)
    {
        try
        {
            Files.Write(GetFilepathForUrl(url), picture);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogException(e);
            return false;
        }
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

    /// <summary>What follows the last "/". Addresses come from elsewhere: nothing in them may lead out of the folder.</summary>
    private static string FileNameOf(string url)
    {
        string name = string.Concat(url.AsSpan(url.LastIndexOf('/') + 1).ToString().Select(static c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' or '_' ? c : '_'));
        return name.Trim('.').Length == 0 ? "_" : name;
    }
}
