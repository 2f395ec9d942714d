/*
 * Takes a photo from the platform's picker to finished picture files. PickImage checks the
 * permission, opens the picker, loads the chosen file as a texture and reports through one of its
 * three callbacks. The crop helpers compute a first crop and place an image in its crop area for
 * the preview screens. The two CropAndSave entry points cut the pictures on a background thread
 * and write them once it ends. Both slow paths show a loading indicator, and the number from
 * StartLoading must reach StopLoading to end it.
 */
using KRT.UI;

namespace KRT.Common;

/// <summary>Lets the player pick a photo, then crops and saves it as the custom background or card back.</summary>
public static class KRTImagePickerHandler
{
    public delegate void OnImageLoadedCB(KRTImagePickerResults argResults);

    public delegate void OnImagePickFailedCB(string argMessage);

    public delegate void OnPermissionFailedCB();

    /// <param name="argSuccess">Whether the files were written.</param>
    public delegate void OnCustomImageCreated(bool argSuccess);

    public const string NO_IMAGE_SELECTED = "No image selected!", UNSUPPORTED_PLATFORM = "Unsupported platform!";

    private const string PHOTO_PERMISSION = "photos", CARD_BACK_OUTLINE = "art/ui/photo-back-outline.svg",
        CARD_BACK_RIM = "art/ui/photo-back-rim.svg";
    /// <summary>
    /// Upper limit for a photo's longer side. A renderer with a smaller maximum lowers it: 2048
    /// would win over 4096.
    /// </summary>
    private const int MAX_TEXURE_SIZE = 4096;
    private const float LOADING_DELAY = 0.1f;

    public static void PickImage(
        string argTitle, OnImageLoadedCB argSuccess, OnImagePickFailedCB argFailed, OnPermissionFailedCB argPermissionFailed) =>
        PickImage(
            argTitle, argSuccess, argFailed, argPermissionFailed, Math.Min(MAX_TEXURE_SIZE, Engine.Host.Renderer.MaxTextureSize));

    /// <summary>A photo whose longer side has more pixels than the maximum size is scaled down.</summary>
    public static void PickImage(
        string argTitle, OnImageLoadedCB argSuccess, OnImagePickFailedCB argFailed, OnPermissionFailedCB argPermissionFailed,
        int argMaxSize)
    {
        // Gives up when the permission is missing and cannot be asked for either; if it can still
        // be asked for, the picker is opened.
        if (!KRTUtil.HasAndroidPermission(PHOTO_PERMISSION) && !KRTUtil.ShouldAskForAndroidPermission(PHOTO_PERMISSION))
        {
            argPermissionFailed();
            return;
        }
        // Captured by the local functions below: OnImageDownloaded and OnImagePickFailed both stop
        // this operation, so the indicator ends on success and on failure.
        uint loading = StartLoading();
        Engine.Host.Platform.PickPicture(argTitle, argMaxSize, OnImagePicked, OnImagePickFailed);

        void OnImagePicked(string path) =>
            KRTGameManagerBase.instance.DownloadImage(path, (texture, error) => OnImageDownloaded(path, texture, error));

        // The display's sides are sorted, so a 1080 by 1920 display yields (1920, 1080), the
        // landscape size, whichever way the device is held.
        void OnImageDownloaded(string path, Texture? texture, string error)
        {
            StopLoading(loading);
            (int width, int height) = Window.DisplaySize;
            if (texture is null)
                argFailed(error);
            else
                argSuccess(new KRTImagePickerResults(path, texture, new Vector2(Math.Max(width, height), Math.Min(width, height))));
        }

        void OnImagePickFailed(PickFailure failure)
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

    /// <summary>Returns the transformation that fills the area while showing as much of the image as possible.</summary>
    public static KRTImagePickerCropTransformation GetBestFitCropTransformation(Vector2 argDisplay, Vector2 argImage)
    {
        // Dividing by the smaller share gives one side a scale of 1 and the other at least 1, so
        // no gap shows. A 4000 by 3000 photo on 1920 by 1080 has shares of about 2.08 and 2.78,
        // hence a scale of (1, 1.33): the full width, with a quarter of the height cut off.
        Vector2 share = argImage / argDisplay;
        return KRTImagePickerCropTransformation.DEFAULT_TRANSFORMATION with { scale = share / Math.Min(share.X, share.Y) };
    }

    /// <summary>Shows a crop in an area of this size. No material is needed: the image itself is sized, moved and turned.</summary>
    public static void UpdateCropperMaterialProperties(Image argImage, KRTImagePickerCropTransformation argCrop, Vector2 argArea)
    {
        RectTransform rect = argImage.Rect;
        // Centred anchors make the position count from the parent's centre, as MiddleIn expects.
        // The size set next is the one before rotation, because the rect itself is turned at the
        // end.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = argCrop.SizeIn(argArea);
        rect.AnchoredPosition = argCrop.MiddleIn(argArea);
        rect.LocalAngles = new Vector3(0, 0, -argCrop.rotation);
    }

    public static void CropAndSaveCustomBackground(KRTImagePickerCropParams argParams, OnCustomImageCreated argOnCreated) =>
        KRTGameManagerBase.instance.Run(CropAndSave(() => PhotoCutter.CropCustomBackgroundEngine(argParams), argOnCreated));

    public static void CropAndSaveCustomCardBack(KRTImagePickerCropParams argParams, OnCustomImageCreated argOnCreated)
    {
        // Loaded before the task starts, so that the background thread is handed plain bytes.
        byte[] outline = Content.Load<byte[]>(CARD_BACK_OUTLINE)!, rim = Content.Load<byte[]>(CARD_BACK_RIM)!;
        KRTGameManagerBase.instance.Run(CropAndSave(() => PhotoCutter.CropCustomCardBackEngine(argParams, outline, rim), argOnCreated));
    }

    /// <summary>Disposes of the photo's texture and deletes our copy of its file.</summary>
    public static void CleanupLastLoadedImage(KRTImagePickerResults argResults) => argResults.Dispose();

    public static void DeleteCustomImages()
    {
        PhotoWriter.Delete(KRTCustomBackgroundDefinition.GetLandscapeName());
        PhotoWriter.Delete(KRTCustomBackgroundDefinition.GetLandscapeThumbnailName());
        PhotoWriter.Delete(KRTCustomBackgroundDefinition.GetPortraitName());
        PhotoWriter.Delete(KRTCustomBackgroundDefinition.GetPortraitThumbnailName());
        PhotoWriter.Delete(KRTCustomCardBackDefinition.GetCustomCardBackFilePath());
    }

    // Cropping and encoding a large photo takes a second, so it runs on a background thread.
    private static IEnumerator<Wait> CropAndSave(Func<PhotoWriter.Picture[]> cut, OnCustomImageCreated done)
    {
        uint loading = StartLoading();
        Task<PhotoWriter.Picture[]> cutting = Task.Run(cut);
        // Waits across frames, so that reading Result below does not block the game.
        yield return Wait.Until(() => cutting.IsCompleted);
        // IsFaulted is checked first, because Result would throw for a failed task. Write runs
        // here in the coroutine, not in the task, and a null from it counts as success.
        string? failure = cutting.IsFaulted ? cutting.Exception.GetBaseException().Message : PhotoWriter.Write(cutting.Result);
        if (failure is not null)
            KRTLogger.LogError(failure);
        StopLoading(loading);
        // The caller learns of a failure from this flag alone; the message goes to the log.
        done(argSuccess: failure is null);
    }

    private static uint StartLoading() => KRTUIManager.instance.StartLoading(argOnCancel: null, LOADING_DELAY, argCancelable: false);

    private static void StopLoading(uint operation) => KRTUIManager.instance.StopLoading(operation);
}
