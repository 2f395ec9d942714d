using KRT.Assets;

namespace KRT.Common;

/// <summary>The player's own photo on the backs of the cards.</summary>
public sealed class KRTCustomCardBackDefinition : KRTCardBackDefinition
{
    public const int CUSTOM_CARD_BACK_ID = int.MinValue;

    private const string CUSTOM_CARD_BACK_FILE_NAME = "CustomBack.png";

    // The write time of the photo file that last decoded without errors.
    private DateTime? _wholePhotoWritten;

    public KRTCustomCardBackDefinition()
    {
        UniqueId = DisplayOrder = CUSTOM_CARD_BACK_ID;
        name = "CustomCardBack";
        resourceName = "CustomBack";
    }

    /// <summary>The card back can be chosen while the photo file exists and decodes completely.</summary>
    public override bool IsActive
    {
        get => Files.Exists(CUSTOM_CARD_BACK_FILE_NAME) && IsPhotoWhole();
        set { }
    }

    public static string GetCustomCardBackFilePath() => CUSTOM_CARD_BACK_FILE_NAME;

    public override string GetRelativeAssetBundlePath() => CUSTOM_CARD_BACK_FILE_NAME;

    public override IReadOnlyList<string> GetResourceFileNames() => [CUSTOM_CARD_BACK_FILE_NAME];

    public override bool IsOptionAvailableForDeviceType() => true;

    public override KRTAsset<T>? LoadAsset<T>(string? assetName) =>
        string.IsNullOrEmpty(assetName) ? null : PhotoFile.Load<T>(CUSTOM_CARD_BACK_FILE_NAME);

    public override byte[]? ReadPicture(string assetName) => PhotoFile.Read(CUSTOM_CARD_BACK_FILE_NAME);

    private bool IsPhotoWhole()
    {
        DateTime written = Files.Written(CUSTOM_CARD_BACK_FILE_NAME);
        if (written == _wholePhotoWritten)
            return true;
        byte[]? file = PhotoFile.Read(CUSTOM_CARD_BACK_FILE_NAME);
        // A file that starts with '<' would be decoded as SVG, and is not a photo.
        using Bitmap? photo = file is [not (byte)'<', ..] ? Bitmap.Decode(file, whole: true) : null;
        _wholePhotoWritten = photo is null ? null : written;
        return photo is not null;
    }
}
