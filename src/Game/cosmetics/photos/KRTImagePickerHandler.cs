using KRT.UI;

namespace KRT.Common;

/// <summary>Lets the player pick a photo, and keeps what is cut out of it as the cloth or the backs of the cards.</summary>
public static class KRTImagePickerHandler
{
    public delegate void OnImageLoadedCB(KRTImagePickerResults argResults);

    public delegate void OnImagePickFailedCB(string argMessage);

    /// <param name="argSuccess">Whether the files were written.</param>
    public delegate void OnCustomImageCreated(bool argSuccess);

    public const string NO_IMAGE_SELECTED = "No image selected!", UNSUPPORTED_PLATFORM = "Unsupported platform!";

    private const int CUSTOM_CARD_BACK_WIDTH = 102, CUSTOM_CARD_BACK_HEIGHT = 152, JPEG_QUALITY = 100;

    // A card on a sharp screen is larger than the specified 102 x 152 pixels.
    private const int CARD_BACK_SHARPNESS = 4;

    private const float LOADING_DELAY = 0.1f;

    private static readonly Static<Holder> s_lastLoadedImage = new(static () => new Holder());

    public static Texture? lastLoadedImage
    {
        get => s_lastLoadedImage.Value!.Texture;
        private set => s_lastLoadedImage.Value!.Texture = value;
    }

    public static void PickImage(OnImageLoadedCB argSuccess, OnImagePickFailedCB argFailed)
    {
        uint loading = StartLoading();
        Engine.Surroundings.Platform.PickPicture(Load, Fail);

        void Load(string path) => KRTGameManagerBase.instance!.DownloadImage(path, (texture, error) =>
        {
            StopLoading(loading);
            lastLoadedImage = texture;
            if (texture is null)
                argFailed(error);
            else
                argSuccess(new KRTImagePickerResults(path, texture));
        });

        void Fail(PickFailure failure)
        {
            StopLoading(loading);
            argFailed(failure switch
            {
                PickFailure.Cancelled => NO_IMAGE_SELECTED,
                PickFailure.NoDialog => UNSUPPORTED_PLATFORM,
                _ => "The file is no picture that can be read.",
            });
        }
    }

    /// <summary>What shows as much as possible of a picture that fills the area.</summary>
    public static KRTImagePickerCropTransformation GetBestFitCropTransformation(Vector2 argDisplay, Vector2 argImage)
    {
        Vector2 share = argImage / argDisplay;
        return KRTImagePickerCropTransformation.DEFAULT_TRANSFORMATION with { scale = share / Math.Min(share.X, share.Y) };
    }

    public static void CropAndSaveCustomBackground(KRTImagePickerCropParams argParams, OnCustomImageCreated argOnCreated)
    {
        int longSide = Math.Max(Window.Width, Window.Height), shortSide = Math.Min(Window.Width, Window.Height);
        Cut(argParams, argOnCreated, photo =>
        {
            using Bitmap wide = argParams.landscapeTransformation.Cut(photo, longSide, shortSide);
            using Bitmap tall = argParams.portraitTransformation.Cut(photo, shortSide, longSide);
            return
            [
                (KRTCustomBackgroundDefinition.GetLandscapeName(), wide.Encode(PictureFormat.Jpeg, JPEG_QUALITY)),
                (KRTCustomBackgroundDefinition.GetLandscapeThumbnailName(), Thumbnail(wide)),
                (KRTCustomBackgroundDefinition.GetPortraitName(), tall.Encode(PictureFormat.Jpeg, JPEG_QUALITY)),
                (KRTCustomBackgroundDefinition.GetPortraitThumbnailName(), Thumbnail(tall)),
            ];
        });
    }

    public static void CropAndSaveCustomCardBack(KRTImagePickerCropParams argParams, OnCustomImageCreated argOnCreated) =>
        Cut(argParams, argOnCreated, photo =>
        {
            using Bitmap back = argParams.portraitTransformation.Cut(
                photo, CUSTOM_CARD_BACK_WIDTH * CARD_BACK_SHARPNESS, CUSTOM_CARD_BACK_HEIGHT * CARD_BACK_SHARPNESS);
            return [(KRTCustomCardBackDefinition.GetCustomCardBackFilePath(), back.Encode(PictureFormat.Png))];
        });

    /// <summary>Gives back the photo's memory, and deletes our copy of its file.</summary>
    public static void CleanupLastLoadedImage(KRTImagePickerResults argResults)
    {
        lastLoadedImage?.Dispose();
        lastLoadedImage = null;
        try
        {
            File.Delete(argResults.pickedFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogException(e);
        }
    }

    public static void DeleteCustomImages()
    {
        foreach (string file in (ReadOnlySpan<string>)[
            KRTCustomBackgroundDefinition.GetLandscapeName(), KRTCustomBackgroundDefinition.GetLandscapeThumbnailName(),
            KRTCustomBackgroundDefinition.GetPortraitName(), KRTCustomBackgroundDefinition.GetPortraitThumbnailName(),
            KRTCustomCardBackDefinition.GetCustomCardBackFilePath()])
        {
            try
            {
                if (Files.Exists(file))
                    Files.Delete(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                KRTLogger.LogException(e);
            }
        }
    }

    // Cutting and packing take a second for large photos, so another thread does it while the game goes on.
    private static void Cut(KRTImagePickerCropParams job, OnCustomImageCreated done, Func<Bitmap, (string Name, byte[] Content)[]> cut)
    {
        uint loading = StartLoading();
        KRTGameManagerBase.instance?.Run(Work());

        IEnumerator<Wait> Work()
        {
            var work = Task.Run(() =>
            {
                using Bitmap photo = Bitmap.Decode(File.ReadAllBytes(job.sourceImagePath)) ?? throw new InvalidDataException("The photo can't be read.");
                return cut(photo);
            });
            yield return Wait.Until(() => work.IsCompleted);
            bool written = Save(work);
            StopLoading(loading);
            done(written);
        }
    }

    // All pictures or none: wide and tall windows must not show different photos.
    private static bool Save(Task<(string Name, byte[] Content)[]> work)
    {
        var earlier = new List<(string Name, byte[]? Content)>();
        try
        {
            foreach (var (name, content) in work.GetAwaiter().GetResult())
            {
                earlier.Add((name, Files.Exists(name) ? Files.Read(name) : null));
                Files.Write(name, content);
            }
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            KRTLogger.LogError(e.Message);
            earlier.ForEach(static file => PutBack(file.Name, file.Content));
            return false;
        }
    }

    private static void PutBack(string name, byte[]? content)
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

    /// <summary>The square in the middle.</summary>
    private static byte[] Thumbnail(Bitmap picture)
    {
        const int SIZE = KRTBackgroundDefinition.PREVIEW_THUMBNAIL_WIDTH;
        using Bitmap small = GetBestFitCropTransformation(new Vector2(SIZE), new Vector2(picture.Width, picture.Height)).Cut(picture, SIZE, SIZE);
        return small.Encode(PictureFormat.Jpeg, JPEG_QUALITY);
    }

    private static uint StartLoading() => KRTUIManager.instance?.StartLoading(null, LOADING_DELAY, false) ?? 0;

    private static void StopLoading(uint operation) => KRTUIManager.instance?.StopLoading(operation);

    private sealed class Holder
    {
        public Texture? Texture { get; set; }
    }
}
