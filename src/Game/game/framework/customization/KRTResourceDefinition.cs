using KRT.Assets;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The resource definition of one design that the player can choose: its id, its availability and where its assets are. Saves refer to a
/// design by <see cref="UniqueId"/>, so an id is never reused.
/// </summary>
public class KRTResourceDefinition
{
    private static readonly string[] s_pictureKinds = [".svg", ".png", ".jpg"];

    public KRTResourceDefinition() { }

    public KRTResourceDefinition(string resourceName) => this.resourceName = resourceName;

    public string name { get; set; } = "";

    /// <summary>Used as the fallback when a chosen design is unavailable.</summary>
    public virtual bool IsDefault { get; set; }

    /// <summary>Whether the player can choose the design; rewards and events activate designs.</summary>
    public virtual bool IsActive { get; set; } = true;

    public virtual bool IsPuzzleUnlockOption { get; set; }

    public bool isNew { get; set; }

    /// <summary>Whether progress towards unlocking the design is shown.</summary>
    public bool IsInProgress { get; set; }

    public int currProgressAmount { get; set; }

    public int fullProgressAmount { get; set; }

    public bool IsLocked { get; set; }

    public bool IsPuzzleGalleryPuzzle { get; set; }

    /// <summary>The folder of the design's assets, below "content".</summary>
    public string assetBundleName { get; set; } = "";

    /// <summary>The asset's name; for card faces, a format with placeholders for the suit's letter and the rank.</summary>
    public string resourceName { get; set; } = "";

    public virtual int UniqueId { get; set; }

    public virtual int DisplayOrder { get; set; }

    public virtual bool IsOptionAvailableForDeviceType() => true;

    public virtual string GetRelativeAssetBundlePath() => assetBundleName;

    public virtual IReadOnlyList<string> GetResourceFileNames() => [resourceName];

    public virtual string? GetDefaultAssetName() => GetResourceFileNames() is [var first, ..] ? first : null;

    public virtual KRTAsset<T>? LoadDefaultAsset<T>() where T : class => LoadAsset<T>(GetDefaultAssetName());

    /// <summary>Loads one of the design's assets; null if there is none of that name.</summary>
    public virtual KRTAsset<T>? LoadAsset<T>(string? assetName) where T : class =>
        string.IsNullOrEmpty(assetName) ? null : KRTAssetBundleAssetLoader.LoadAsset<T>(GetRelativeAssetBundlePath(), assetName);

    /// <summary>Loads several assets, in order, with null for each missing one.</summary>
    public List<KRTAsset<T>?> LoadAssets<T>(IEnumerable<string> assetNames) where T : class => [.. assetNames.Select(LoadAsset<T>)];

    /// <summary>The bytes of an asset's image file, for <see cref="Bitmap.Decode"/> at any size; null if it is missing.</summary>
    public virtual byte[]? ReadPicture(string assetName)
    {
        string path = KRTAssetBundleAssetLoader.GenerateAssetLookupPath(GetRelativeAssetBundlePath(), assetName);
        foreach (string kind in s_pictureKinds)
        {
            if (Content.Load<byte[]>(path + kind) is { } file)
                return file;
        }
        return null;
    }

    /// <summary>The assets that the customization screens show.</summary>
    public virtual IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) => GetResourceFileNames();

    /// <summary>A shallow copy: its numbers and flags can change independently, but lists are shared.</summary>
    public virtual T Clone<T>() where T : KRTResourceDefinition => (T)MemberwiseClone();
}
