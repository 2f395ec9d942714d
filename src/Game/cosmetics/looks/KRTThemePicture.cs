/*
 * Draws a theme's thumbnail from a background, a card face and a card back, each of which may be
 * null. Show releases the previous theme's sprites, then loads the new ones through Set, which
 * records them in a list so that Unload can release them on the next Show or on destruction. The
 * background definition is kept because a change of size needs a new crop.
 */
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

/// <summary>The thumbnail of a theme: its cards on its background.</summary>
public class KRTThemePicture : Component
{
    // The last preview cards are the most colourful.
    private const int CARDS_FROM_THE_END = 3;

    private readonly List<KRTAsset<Sprite>> assets = [];
    private KRTBackgroundDefinition? background;

    /// <summary>Fills the whole thumbnail.</summary>
    public Image backgroundImage = null!;

    public Image[] cardFaceImages = [];
    public Image cardBackImage = null!;

    /// <summary>Shown while the theme is in use.</summary>
    public SceneObject? wornMark;

    public void Show(
        KRTBackgroundDefinition? argBackground, KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack, bool argIsInUse)
    {
        if (wornMark is not null)
            wornMark.Active = argIsInUse;
        Unload();
        background = argBackground;
        Set(backgroundImage, argBackground?.LoadAsset<Sprite>(argBackground.miniAsset));
        // Needed here too, as a new background may come without a change of size; while the size
        // is zero, the crop waits for OnRectChanged.
        FitBackground();
        IReadOnlyList<string> names = argCardFace?.GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations.Landscape) ?? [];
        // With five names, three images get indexes 2, 3 and 4, and a fourth wraps to 0. With two
        // names they get 0, 0 and 1, as Max stops the index from going negative.
        for (int i = 0; i < cardFaceImages.Length && names.Count > 0; i++)
            Set(cardFaceImages[i], argCardFace!.LoadAsset<Sprite>(names[Math.Max(0, names.Count - CARDS_FROM_THE_END + i) % names.Count]));
        Set(cardBackImage, argCardBack?.LoadDefaultAsset<Sprite>());
    }

    protected override void OnRectChanged() => FitBackground();

    protected override void OnDestroy() => Unload();

    private void FitBackground()
    {
        Vector2 size = Rect.Size;
        if (background is not null && size is { X: > 0, Y: > 0 })
            backgroundImage.ShowPart(background.GetUVRectForThumbnails(size.X, size.Y), size);
    }

    private void Set(Image image, KRTAsset<Sprite>? asset)
    {
        if (asset is null)
            return;
        assets.Add(asset);
        asset.asset?.Prepare();
        image.Sprite = asset.asset;
    }

    private void Unload()
    {
        assets.ForEach(static asset => asset.Unload());
        assets.Clear();
    }
}
