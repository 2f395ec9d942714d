using KRT.Assets;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// One design that the player can choose: its number, how it is offered and where its pictures lie. The catalogue lists them;
/// saved choices name them by <see cref="UniqueId"/>, so a number is never given to another design.
/// </summary>
public class KRTResourceDefinition
{
    private static readonly string[] s_pictureKinds = [".svg", ".png", ".jpg"];

    public KRTResourceDefinition() { }

    public KRTResourceDefinition(string resourceName) => this.resourceName = resourceName;

    public string name { get; set; } = "";

    /// <summary>Taken when a chosen design is not to be had.</summary>
    public virtual bool IsDefault { get; set; }

    /// <summary>Whether the player can choose it; rewards and events switch designs on.</summary>
    public virtual bool IsActive { get; set; } = true;

    public virtual bool IsPuzzleUnlockOption { get; set; }

    public bool isNew { get; set; }

    /// <summary>Progress towards unlocking is shown.</summary>
    public bool IsInProgress { get; set; }

    public int currProgressAmount { get; set; }

    public int fullProgressAmount { get; set; }

    public bool IsLocked { get; set; }

    public bool IsPuzzleGalleryPuzzle { get; set; }

    /// <summary>The folder of its pictures, below "content".</summary>
    public string assetBundleName { get; set; } = "";

    /// <summary>How its picture is called; for card faces with places for the suit's letter and the rank.</summary>
    public string resourceName { get; set; } = "";

    public virtual int UniqueId { get; set; }

    public virtual int DisplayOrder { get; set; }

    public virtual bool IsOptionAvailableForDeviceType() => true;

    public virtual string GetRelativeAssetBundlePath() => assetBundleName;

    public virtual IReadOnlyList<string> GetResourceFileNames() => [resourceName];

    public virtual string? GetDefaultAssetName() => GetResourceFileNames() is [var first, ..] ? first : null;

    public virtual KRTAsset<T>? LoadDefaultAsset<T>() where T : class => LoadAsset<T>(GetDefaultAssetName());

    /// <summary>One of its pictures; null when there is none of that name.</summary>
    public virtual KRTAsset<T>? LoadAsset<T>(string? assetName) where T : class =>
        string.IsNullOrEmpty(assetName) ? null : KRTAssetBundleAssetLoader.LoadAsset<T>(GetRelativeAssetBundlePath(), assetName);

    /// <summary>Several of its pictures, in order, with gaps for those that are missing.</summary>
    public List<KRTAsset<T>?> LoadAssets<T>(IEnumerable<string> assetNames) where T : class => [.. assetNames.Select(LoadAsset<T>)];

    /// <summary>The file of one of its pictures, for painting it at any size (<see cref="Bitmap.Decode"/>); null when it is missing.</summary>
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

    /// <summary>The pictures that the customisation screens show.</summary>
    public virtual IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) => GetResourceFileNames();

    /// <summary>A copy whose numbers and flags can change; lists are shared.</summary>
    public virtual T Clone<T>() where T : KRTResourceDefinition => (T)MemberwiseClone();
}
