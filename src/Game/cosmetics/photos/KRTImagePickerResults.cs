namespace KRT.Common;

/// <summary>A picked photo, kept until its view closes. It owns the texture and our copy of the file.</summary>
/// <param name="screenSize">
/// The display's long and short side in pixels. It is measured once, so that the background is previewed and cropped for the same size even
/// if the window changes.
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
