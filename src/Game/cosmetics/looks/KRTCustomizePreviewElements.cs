/*
 * Loads and shows the sprites of one background, card face and card back, and owns those assets
 * until CleanupResources unloads them. LoadPreviewForChoices first drops the previous choice, then
 * loads the new one and sets the shadows last, because they depend on which cards are visible. The
 * background is handled apart from the cards: its sprite is reloaded only when the design asks for
 * it, while its rotation and visible part are recomputed when the size of the area may have
 * changed. LayOut does this on enabling and on screen changes.
 */
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the previewer: the designs and a button bar.</summary>
public class KRTCustomizePreviewElements : Component, KRTIMultiLayoutElementFull
{
    /// <summary>
    /// Holds the card and shadow assets, one entry for each successful load in Show, so that each
    /// load is matched by one Unload.
    /// </summary>
    private readonly List<KRTAsset<Sprite>> cardAssets = [];
    private KRTAsset<Sprite>? backgroundAsset;
    /// <summary>
    /// Name of the background asset last loaded, which the design compares to decide on a reload.
    /// It outlives CleanupResources, but the null backgroundAsset then forces a load anyway.
    /// </summary>
    private string? loadedBackground;
    private KRTBackgroundDefinition? bgPreview;

    public Transform? presentationTarget;
    public KRTPresentationParams? presentationParams;

    /// <summary>Fills the area of its parent.</summary>
    public Image? backgroundImage;

    public Image[] cardFaceImages = [];
    public Image? cardBackImage;

    /// <summary>One shadow under each card face; the last one is under the card back.</summary>
    public Image[] cardShadowImages = [];

    public KRTTextButton cancelButton = null!;
    public KRTTextButton setButton = null!;
    public RectTransform? safeAreaContainer;

    public bool isCovering { get; set; } = true;

    public bool constrainToSafeArea => false;

    public virtual KRTLayout layoutType { get; set; } = new();

    public Transform? GetPresentationTarget() => presentationTarget;

    public KRTPresentationParams? GetPresentationParams() => presentationParams;

    public virtual void LoadPreviewForChoices(
        KRTBackgroundDefinition? argBackground, KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack,
        KRTCardShadowDefinition? argCardShadow)
    {
        // Must come before bgPreview is set, since the cleanup resets it to null.
        CleanupResources();
        setButton.Object.Active = true;
        bgPreview = argBackground;
        UpdateBackground();
        if (argCardFace is not null && cardFaceImages.Length > 0)
        {
            // Set before the faces are loaded. The first image's size stands for all of them.
            KRTCardLayoutDefinition.matchWidthHeight = KRTUIManager.instance.UIToScreenSpace(cardFaceImages[0].Rect.Size);
            IReadOnlyList<string> names = argCardFace.GetCustomizationUIAssetNames(layoutType.orientation);
            // Names repeat when there are more images than assets: 7 images and 3 names show 0, 1,
            // 2, 0, 1, 2, 0. With no names nothing is loaded.
            for (int i = 0; i < cardFaceImages.Length && names.Count > 0; i++)
                Show(cardFaceImages[i], argCardFace.LoadAsset<Sprite>(names[i % names.Count]));
        }
        if (cardBackImage is not null)
            Show(cardBackImage, argCardBack?.LoadDefaultAsset<Sprite>());
        foreach (Image image in cardShadowImages)
            Show(image, argCardShadow?.LoadDefaultAsset<Sprite>());
        // Has to follow the Show calls, because it reads which cards are active.
        UpdateShadows();
    }

    public void SetCancelButtonCB(Action argCallback) => cancelButton.Clicked.Set(argCallback);

    public void SetSetButtonCB(Action argCallback) => setButton.Clicked.Set(argCallback);

    public void SetPreviewElementsVisibility(bool argBackground, bool argCardFaces, bool argCardBack)
    {
        SetActive(backgroundImage, argBackground);
        foreach (Image image in cardFaceImages)
            SetActive(image, argCardFaces);
        SetActive(cardBackImage, argCardBack);
        UpdateShadows();
    }

    public virtual void HandleScreenSizeChanged(KRTLayout argLayout)
    {
        // A hidden layout is skipped here; OnEnable runs the same pass when it is shown.
        if (Object.ActiveInTree)
            Run(LayOut());
    }

    /// <summary>Returns whether a new sprite was loaded.</summary>
    public bool UpdateBackground()
    {
        if (bgPreview is not { } design || backgroundImage is not { } image)
            return false;
        // The null check covers the first load, the time after a cleanup and a load that returned
        // nothing, which is tried again on the next call.
        if (backgroundAsset is null || design.ShouldReloadBackground(loadedBackground))
        {
            backgroundAsset?.Unload();
            loadedBackground = design.GetDefaultAssetName();
            backgroundAsset = design.LoadDefaultAsset<Sprite>();
            if (backgroundAsset?.asset is not { } picture)
                return false;
            picture.Prepare();
            image.Sprite = picture;
            image.Color = design.backgroundTint;
            UpdateBackgroundDimensions();
            return true;
        }
        UpdateBackgroundDimensions();
        return false;
    }

    public void UpdateBackgroundDimensions()
    {
        if (bgPreview is not { } design || backgroundImage is not { Object.Parent: { } area } image)
            return;
        Vector2 size = area.Rect.Size;
        // Before layout the area can have no size, from which no visible part can be computed.
        if (size.X <= 0 || size.Y <= 0)
            return;
        // When the image is turned, its width runs along the area's height: an area of 1080 by
        // 1920 is clipped as 1920 by 1080.
        if (design.RotateBackgroundIfNeeded(size.X, size.Y, image.Object))
            size = new Vector2(size.Y, size.X);
        ClipBackgroundUVRect(image, design, size);
    }

    /// <summary>
    /// Can be called repeatedly: after the first call no asset is left to unload. It also runs from
    /// OnDestroy, when images may already be gone, hence the Live check.
    /// </summary>
    public void CleanupResources()
    {
        backgroundAsset?.Unload();
        backgroundAsset = null;
        bgPreview = null;
        cardAssets.ForEach(static a => a.Unload());
        cardAssets.Clear();
        foreach (Image? image in (ReadOnlySpan<Image?>)[backgroundImage, cardBackImage, .. cardFaceImages, .. cardShadowImages])
        {
            if (image.Live() is { } living)
                living.Sprite = null;
        }
    }

    protected override void OnEnable() => Run(LayOut());

    protected override void OnDestroy() => CleanupResources();

    // The area's size is known only after the layout pass.
    private IEnumerator<Wait> LayOut()
    {
        bool isNew = UpdateBackground();
        if (safeAreaContainer is not null)
            KRTUtil.UpdateFullscreenRectTransformToSafeAreaSize(safeAreaContainer);
        yield return Wait.NextFrame;
        Layout.Update();
        // A background that was just loaded has had its dimensions set in UpdateBackground.
        if (!isNew)
            UpdateBackgroundDimensions();
    }

    private static void ClipBackgroundUVRect(Image image, KRTBackgroundDefinition design, Vector2 size) =>
        image.ShowPart(design.GetUVRectForTable(image.Sprite?.Size ?? size, size.X, size.Y), size);

    // A hidden card has no shadow.
    private void UpdateShadows()
    {
        // Shadow i belongs to card face i, and any index past the faces to the card back: with 7
        // faces, shadow 7 follows the back.
        for (int i = 0; i < cardShadowImages.Length; i++)
            SetActive(cardShadowImages[i], (i < cardFaceImages.Length ? cardFaceImages[i] : cardBackImage) is { Object.Active: true });
    }

    private void Show(Image image, KRTAsset<Sprite>? asset)
    {
        // An image whose asset is missing is hidden instead of being drawn empty.
        SetActive(image, asset?.asset is not null);
        if (asset is null)
            return;
        // Stored even if it holds no sprite, so that the cleanup still unloads it.
        cardAssets.Add(asset);
        asset.asset?.Prepare();
        image.Sprite = asset.asset;
    }

    private static void SetActive(Image? image, bool active)
    {
        if (image.Live() is { } living)
            living.Object.Active = active;
    }
}
