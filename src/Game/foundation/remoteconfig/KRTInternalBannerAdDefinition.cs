namespace KRT.Ads;

/// <summary>An internal banner ad, with its click URL for each store.</summary>
public sealed class KRTInternalBannerAdDefinition
{
    public Sprite? image;
    public string iosClickUrl = "", iosKochavaLink = "";
    public string androidClickUrl = "", androidKochavaLink = "";
    public string amazonClickUrl = "", amazonKochavaLink = "";
}
