namespace KRT.Ads;

/// <summary>A house banner with the page that it leads to in each store.</summary>
public sealed class KRTInternalBannerAdDefinition
{
    public Sprite? image;
    public string iosClickUrl = "", iosKochavaLink = "";
    public string androidClickUrl = "", androidKochavaLink = "";
    public string amazonClickUrl = "", amazonKochavaLink = "";
}
