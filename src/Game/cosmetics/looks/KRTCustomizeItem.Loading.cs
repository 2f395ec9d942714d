/*
 * Fills a pooled cell with a design or turns it into the button that adds a photo. Both loaders
 * begin with ResetView, which drops the previous design's event subscription, image asset and
 * optional parts, so nothing carries over to the next use. LoadViewForData then sets the icons and
 * the download state before it loads the image. The asset handle stays in loadedImageAsset until
 * UnloadAssets releases it on reset or destruction.
 */
using System.Globalization;
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

// Loading and resetting the cell's content. Cells are pooled and reused.
public partial class KRTCustomizeItem
{
    private KRTAsset<Sprite>? loadedImageAsset;
    /// <summary>
    /// Kept from the last LoadViewForData, so that ReplaceImageTexture can lay out a new texture
    /// without the layout parameters.
    /// </summary>
    private Vector2 cellSize;

    /// <summary>The tap callback. The owner sets it for each load.</summary>
    public Action<KRTCustomizeItem>? itemClicked;

    /// <summary>The design that the cell shows; null for the cell that adds a photo.</summary>
    public KRTResourceDefinition? Model { get; private set; }

    /// <summary>True for the last cell of a design that fills a row. Set it before loading.</summary>
    public bool IsLastItemInRow { get; set; }

    protected override void OnStart() => targetButton.Clicked.Add(OnPointerClick);

    /// <summary>
    /// The design's event would otherwise still hold a handler of this destroyed cell.
    /// </summary>
    protected override void OnDestroy()
    {
        itemClicked = null;
        dlcModel?.onDownloadProgress.Unsubscribe(HandleDownloadProgressUpdate);
        UnloadAssets();
    }

    public virtual void LoadViewForData(
        KRTResourceDefinition argResource, string argAssetName, KRTCustomizePickerElements.CustomizationLayoutParams argLayout)
    {
        // Must run before dlcModel is replaced, since it unsubscribes from the old design through
        // that field.
        ResetView();
        Model = argResource;
        cellSize = argLayout.gridCellSize;
        // Where a design fills a row, only its last cell carries the icon, so a row of four cells
        // shows it once, not four times.
        darkModeIcon.Active = KRTGameLogic.instance.playCustomizationOptions is { } options && options.IsDarkModeAvailable() &&
            options.IsResourceDefinitionForDarkMode(argResource) && (!argLayout.selectRow || IsLastItemInRow);
        SetActive(puzzlePieceIcon, argResource is { IsPuzzleUnlockOption: true, IsPuzzleGalleryPuzzle: false });
        progressCountImage.Object.Active = progressCountText.Object.Active = argResource.IsInProgress;
        progressCountText.Text =
            string.Create(CultureInfo.InvariantCulture, $"{argResource.currProgressAmount} / {argResource.fullProgressAmount}");
        lockedIcon.Active = argResource.IsLocked;
        SetActive(dropShadow, argLayout.selectRow);
        SetActive(corners, argLayout.cropImageForView);
        dlcModel = argResource as KRTIDownloadableDefinition;
        // Only a missing asset can still report progress. ResetView and OnDestroy remove this
        // subscription.
        if (dlcModel is { needsMainAssetDownload: true } missing)
            missing.onDownloadProgress.Subscribe(HandleDownloadProgressUpdate);
        UpdateUiForDownloadState(dlcModel);

        loadedImageAsset = argResource.LoadAsset<Sprite>(argAssetName);
        // On failure the cell keeps its model, icons and download state but has no picture,
        // because ResetView has already cleared the sprite.
        if (loadedImageAsset?.asset is not { } picture)
        {
            KRTLogger.LogErrorFormat(
                "KRTCustomizeItem - Unable to load the image {0} from AssetBundlePath {1}",
                argAssetName, argResource.GetRelativeAssetBundlePath());
            return;
        }
        picture.Prepare();
        targetImage.Sprite = picture;
        // Only backgrounds supply a thumbnail rectangle for the cell's proportions; other designs
        // show the default rectangle even when cropping is on.
        if (argLayout.cropImageForView && argResource is KRTBackgroundDefinition background)
            targetImage.ShowPart(
                background.GetUVRectForThumbnails(argLayout.gridCellSize.X, argLayout.gridCellSize.Y), argLayout.gridCellSize);
        else
            targetImage.ShowPart(KRTUtil.DEFAULT_UV_RECT, argLayout.gridCellSize);
    }

    /// <summary>Shows a texture owned by the caller in place of the loaded sprite.</summary>
    /// <param name="argResetUVs">Shows the whole texture instead of keeping the current UV rectangle.</param>
    public void ReplaceImageTexture(Sprite? argTexture, bool argResetUVs)
    {
        targetImage.Sprite = argTexture;
        if (argResetUVs)
            targetImage.ShowPart(KRTUtil.DEFAULT_UV_RECT, cellSize);
    }

    /// <summary>Turns the cell into the one that adds a photo.</summary>
    public virtual void LoadCreateCustomButton(KRTCustomizePickerElements.CustomizationLayoutParams argLayout)
    {
        // Leaves Model null, which is how the owner recognises the photo cell.
        ResetView();
        roundedNorm.Active = argLayout.roundedItems;
        squaredNorm.Active = !argLayout.roundedItems;
        customViewBG.Sprite = argLayout.roundedItems ? customViewBGRounded : customViewBGSquare;
        lockedIcon.Active = false;
        targetImage.Object.Active = false;
        customView.Active = true;
        customViewAddIcon.Sprite = argLayout.customAddGraphic;
        customViewAddIcon.Object.Active = argLayout.customAddGraphic is not null;
        // The fitter gets width divided by height: an icon of 200 by 100 gives 2.
        if (argLayout.customAddGraphic is { } icon)
            customViewAddIconRatio.Aspect = icon.Size.X / icon.Size.Y;
    }

    /// <summary>
    /// Returns the cell to a neutral state. The locked icon is not in the list below, so each
    /// loader sets it itself.
    /// </summary>
    public virtual void ResetView()
    {
        Model = null;
        // Has to come before dlcModel is cleared, as the field is the only way back to the event.
        dlcModel?.onDownloadProgress.Unsubscribe(HandleDownloadProgressUpdate);
        dlcModel = null;
        UnloadAssets();
        // LoadCreateCustomButton hides the image, so a cell reused for a design needs it switched
        // on again.
        targetImage.Object.Active = true;
        foreach (SceneObject? part in (ReadOnlySpan<SceneObject?>)[
            customView, roundedNorm, squaredNorm, darkModeIcon, downloadIcon, parentDownloadingOverlay, puzzlePieceIcon,
            progressCountImage.Object, progressCountText.Object, dropShadow, corners])
        {
            SetActive(part, active: false);
        }
    }

    /// <summary>
    /// Can be called repeatedly: once the handle is null, only the sprite is cleared again. A
    /// texture set by ReplaceImageTexture is detached but not unloaded, as its caller owns it.
    /// </summary>
    public void UnloadAssets()
    {
        // The image lets go of the sprite before the asset behind it is unloaded. During
        // destruction the image may already be gone, hence the check.
        if (targetImage.Live() is { } image)
            image.Sprite = null;
        loadedImageAsset?.Unload();
        loadedImageAsset = null;
    }

    /// <summary>
    /// Skips parts that a cell does not have, so callers need not test the optional fields.
    /// </summary>
    private static void SetActive(SceneObject? part, bool active)
    {
        if (part.Live() is { } living)
            living.Active = active;
    }
}
