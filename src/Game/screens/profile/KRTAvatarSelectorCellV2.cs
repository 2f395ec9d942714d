/*
 * Shows one avatar, remembers its definition and owns the loaded sprite asset, which it releases
 * on reuse or destruction; the carousel's owner sets scale and opacity separately.
 */
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

/// <summary>The cell of one avatar in the V2 selector, on a disc that grows towards the centre of the carousel.</summary>
public class KRTAvatarSelectorCellV2 : KRTCarouselScrollerCellView
{
    private KRTAsset<Sprite>? loadedAsset;

    public float cellSize;
    public Image avatarImage = null!;
    public Image cellBgImage = null!;
    public CanvasGroup canvasGroup = null!;

    public KRTAvatarDefinition? avatarDefinition { get; private set; }

    public float GetCellSize() => cellSize;

    public void SetImage(KRTAvatarDefinition argAvatar)
    {
        // Releases the previous avatar's asset first, since the assignment below drops the only
        // reference this cell has to it.
        CleanUpAssetBundle();
        avatarDefinition = argAvatar;
        loadedAsset = argAvatar.LoadDefaultAsset<Sprite>();
        avatarImage.Sprite = loadedAsset?.asset;
    }

    public void CleanUpAssetBundle()
    {
        loadedAsset?.Unload();
        loadedAsset = null;
    }

    /// <summary>
    /// Scales the background image's transform, while SetAlpha works on the canvas group. The two
    /// can therefore follow different curves.
    /// </summary>
    public void SetScale(float argScale) => cellBgImage.Rect.LocalScale = new Vector3(argScale, argScale, 1);

    public void SetAlpha(float argAlpha) => canvasGroup.Alpha = argAlpha;

    protected override void OnDestroy() => CleanUpAssetBundle();
}
