using KRT.Assets;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// A card face design. Its <see cref="KRTResourceDefinition.resourceName"/> is a format: {0} is the suit's letter, {1} the rank.
/// </summary>
public class KRTCardFaceDefinition : KRTCardDefinition
{
    public KRTCardAssetNameList cardList { get; set; } = KRTCardAssetNameList.WHOLE_DECK;

    /// <summary>The cards that preview the design in the customization screens.</summary>
    public KRTCardAssetNameList previewCards { get; set; } = KRTCardAssetNameList.PREVIEW;

    /// <summary>Whether each suit has a colour of its own.</summary>
    public bool is4ColorCardFace { get; set; }

    public override IReadOnlyList<string> GetResourceFileNames() => cardList.GetCardAssetNames(resourceName);

    public override IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) =>
        previewCards.GetCardAssetNames(resourceName);

    public KRTAssetBundleAllAssets<T>? LoadAllCardFaces<T>() where T : class =>
        KRTAssetBundleAssetLoader.LoadAllAssetsFromBundle<T>(GetRelativeAssetBundlePath());
}
