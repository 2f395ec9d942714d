namespace KRT.Common;

/// <summary>Writes and deletes the files of custom photos in the data folder.</summary>
internal static class PhotoWriter
{
    public readonly record struct Picture(string Name, byte[] Content);

    /// <summary>Writes all files or none: the landscape and portrait backgrounds must not show different photos.</summary>
    /// <returns>The error message, or null on success.</returns>
    public static string? Write(Picture[] pictures)
    {
        var replaced = new List<(string Name, byte[]? Content)>();
        try
        {
            foreach (Picture picture in pictures)
            {
                byte[]? earlier = Files.Exists(picture.Name) ? Files.Read(picture.Name) : null;
                Files.Write(picture.Name, picture.Content);
                replaced.Add((picture.Name, earlier));
            }
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            foreach ((string name, byte[]? content) in replaced)
                RestoreFile(name, content);
            return e.Message;
        }
    }

    public static void Delete(string name) => RestoreFile(name, content: null);

    private static void RestoreFile(string name, byte[]? content)
    {
        try
        {
            if (content is null)
                Files.Delete(name);
            else
                Files.Write(name, content);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogException(e);
        }
    }
}
