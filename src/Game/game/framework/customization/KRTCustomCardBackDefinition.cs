using KRT.Assets;

namespace KRT.Common;

/// <summary>The player's own photo on the backs of the cards.</summary>
public sealed class KRTCustomCardBackDefinition : KRTCardBackDefinition
{
    public const int CUSTOM_CARD_BACK_ID = int.MinValue;

    private const string CUSTOM_CARD_BACK_FILE_NAME = "CustomBack.png";

    public KRTCustomCardBackDefinition()
    {
        UniqueId = DisplayOrder = CUSTOM_CARD_BACK_ID;
        name = "CustomCardBack";
        resourceName = "CustomBack";
    }

    /// <summary>It can be chosen once the photo is there.</summary>
    public override bool IsActive
    {
        get => Files.Exists(CUSTOM_CARD_BACK_FILE_NAME);
        set { }
    }

    public static string GetCustomCardBackFilePath() => CUSTOM_CARD_BACK_FILE_NAME;

    public override string GetRelativeAssetBundlePath() => CUSTOM_CARD_BACK_FILE_NAME;

    public override IReadOnlyList<string> GetResourceFileNames() => [CUSTOM_CARD_BACK_FILE_NAME];

    public override bool IsOptionAvailableForDeviceType() => true;

    public override KRTAsset<T>? LoadAsset<T>(string? assetName) => string.IsNullOrEmpty(assetName) ? null : PhotoFile.Load<T>(CUSTOM_CARD_BACK_FILE_NAME);

    public override byte[]? ReadPicture(string assetName) => PhotoFile.Read(CUSTOM_CARD_BACK_FILE_NAME);
}
