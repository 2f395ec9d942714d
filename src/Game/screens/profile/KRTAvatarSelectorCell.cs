/*
 * Shows one avatar's sprite and owns the loaded asset behind it, which is released when the cell
 * gets another avatar or is destroyed.
 */
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

/// <summary>The cell of one avatar in the avatar selector.</summary>
public class KRTAvatarSelectorCell : KRTCarouselScrollerCellView
{
    private KRTAsset<Sprite>? loadedAsset;

    public float cellSize = 420;
    public Image avatarImage = null!;

    public float GetCellSize() => cellSize;

    public void SetImage(KRTAvatarDefinition argAvatar)
    {
        // The carousel may hand out a used cell, so the previous avatar's asset is released before
        // the field is overwritten.
        CleanUpAssetBundle();
        loadedAsset = argAvatar.LoadDefaultAsset<Sprite>();
        avatarImage.Sprite = loadedAsset?.asset;
    }

    public void CleanUpAssetBundle()
    {
        loadedAsset?.Unload();
        // Clearing the field makes a second call harmless, such as OnDestroy after an earlier
        // clean-up.
        loadedAsset = null;
    }

    public void SetAlphaAndScale(float argValue)
    {
        // One value drives both: 0.5 gives half opacity and half size.
        avatarImage.Color = avatarImage.Color with { A = argValue };
        avatarImage.Rect.LocalScale = new Vector3(argValue, argValue, 1);
    }

    protected override void OnDestroy() => CleanUpAssetBundle();
}
