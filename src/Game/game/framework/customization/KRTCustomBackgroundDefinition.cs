/*
 * Offers the player's photo as a background, stored as one JPEG per orientation plus a thumbnail
 * for each. The window's orientation selects the file name, which serves as both bundle path and
 * asset name, and PhotoFile loads it. KRTCustomizationOptions adds an instance to the run-time
 * list, where the design counts as active only while both full-size files exist.
 */
using System.Globalization;
using System.Text;
using KRT.Assets;
using KRT.UI;

namespace KRT.Common;

/// <summary>The player's own photo as the background, cropped once for landscape and once for portrait.</summary>
public sealed class KRTCustomBackgroundDefinition : KRTBackgroundDefinition
{
    /// <summary>
    /// GetCustomBackground finds the photo by this id, and AddDynamicBackgrounds replaces an entry
    /// with an equal id, so no other background may use it.
    /// </summary>
    public const int CUSTOM_BACKGROUND_ID = int.MinValue;

    private const string LANDSCAPE_NAME = "ls", PORTRAIT_NAME = "por";
    private const string CUSTOM_BACKGROUND_BASE_FILE_NAME = "CustomBackground_{0}.jpg";
    private const string CUSTOM_BACKGROUND_PREVIEW_BASE_FILE_NAME = "{0}_thumb";
    private static readonly CompositeFormat s_fileName = CompositeFormat.Parse(CUSTOM_BACKGROUND_BASE_FILE_NAME);
    private static readonly CompositeFormat s_previewFileName = CompositeFormat.Parse(CUSTOM_BACKGROUND_PREVIEW_BASE_FILE_NAME);

    public KRTCustomBackgroundDefinition()
    {
        UniqueId = DisplayOrder = CUSTOM_BACKGROUND_ID;
        name = "CustomBackground";
        scaleMode = BgScaleMode.ScaleToFit;
        verticalJustification = BgLandscapeCropMode.Center;
    }

    /// <summary>The background can be chosen once both photo files exist.</summary>
    public override bool IsActive
    {
        get => Files.Exists(GetLandscapeName()) && Files.Exists(GetPortraitName());
        // Ignores writes, because the state follows from the files alone.
        set { }
    }

    public static string GetPortraitName() => GetFileName(PORTRAIT_NAME);

    public static string GetLandscapeName() => GetFileName(LANDSCAPE_NAME);

    public static string GetPortraitThumbnailName() => GetThumbnailName(PORTRAIT_NAME);

    public static string GetLandscapeThumbnailName() => GetThumbnailName(LANDSCAPE_NAME);

    /// <summary>The photo file for the window's current orientation.</summary>
    public override string GetRelativeAssetBundlePath() => Window.IsPortrait ? GetPortraitName() : GetLandscapeName();

    public override IReadOnlyList<string> GetResourceFileNames() => [GetRelativeAssetBundlePath()];

    public override IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) =>
        [orientation == KRTLayout.LayoutOrientations.Portrait ? GetPortraitThumbnailName() : GetLandscapeThumbnailName()];

    public override KRTAsset<T>? LoadAsset<T>(string? assetName) =>
        string.IsNullOrEmpty(assetName) ? null : PhotoFile.Load<T>(assetName);

    public override byte[]? ReadPicture(string assetName) => PhotoFile.Read(assetName);

    /// <summary>
    /// Turning the window changes the expected file name, which makes this true.
    /// </summary>
    public override bool ShouldReloadBackground(string? loadedAsset) => loadedAsset != GetRelativeAssetBundlePath();

    /// <summary>The photo was cropped to the window's aspect ratio at that time; at another ratio its center is shown.</summary>
    public override Rect GetUVRectForTable(Vector2 pictureSize, float width, float height)
    {
        Vector2 part = new Vector2(width, height) / pictureSize;
        // Dividing by the larger share makes that side 1 and keeps the window's ratio. A 1000x500
        // picture in an 800x800 window gives (0.8, 1.6), then (0.5, 1), so the rectangle starts at
        // (0.25, 0).
        part /= Math.Max(part.X, part.Y);
        return new Rect((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }

    public override Rect GetUVRectForThumbnails(float width, float height) => GetUVRectForBackground(BgScaleMode.Crop, width, height);

    private static string GetFileName(string orientation) =>
        string.Format(CultureInfo.InvariantCulture, s_fileName, orientation);

    /// <summary>
    /// The suffix goes inside the orientation part, before the extension: "ls" becomes
    /// "CustomBackground_ls_thumb.jpg".
    /// </summary>
    private static string GetThumbnailName(string orientation) =>
        GetFileName(string.Format(CultureInfo.InvariantCulture, s_previewFileName, orientation));
}
