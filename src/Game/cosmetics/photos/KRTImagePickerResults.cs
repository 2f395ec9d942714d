namespace KRT.Common;

/// <summary>A photo from the moment it is picked until its screen closes. It owns the texture and our copy of the file.</summary>
/// <param name="screenSize">
/// The display's long and short side in pixels, measured once: the background is framed and cut for it, whatever the window does meanwhile.
/// </param>
public sealed record KRTImagePickerResults(string pickedFile, Texture previewTexture, Vector2 screenSize) : IDisposable
{
    public void Dispose()
    {
        previewTexture.Dispose();
        try
        {
            File.Delete(pickedFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogException(e);
        }
    }
}
