using System.Text;
using KRT.Ads;
using KRT.Common;
using Wendrel.CustomerService;

namespace Wendrel;

// Customer support and links to the publisher's pages.
public sealed partial class GameManager
{
    /// <summary>Composes the support email.</summary>
    public EmailCustomerServiceProvider? emailCustomerServiceManager { get; set; }

    public void ShowCustomerSupportEmail()
    {
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "Support_Click", "Type", "EMail");
        emailCustomerServiceManager?.ContactUs();
    }

    /// <summary>The settings to include in a support email, one per line.</summary>
    public string GetCustomerSupportInfoString()
    {
        StringBuilder lines = new StringBuilder()
            .AppendLine("Sounds=" + BoolToOnOff(gameSettings.isAudioEnabled))
            .AppendLine("Auto Hints=" + BoolToOnOff(gameSettings.isAutoHintsEnabled));
        if (KRTAdManager.instance.GetAdControlVersion() is { Length: > 0 } version)
        {
            lines.AppendLine("AdControl=" + version);
            if (KRTAdManager.instance.GetLastAdNets() is { Length: > 0 } networks)
                lines.AppendLine("Ad net=" + networks);
        }
        return lines.ToString();
    }

    public void ShowLikeUsOnFacebookPageFromSettings() => KRTUtil.OpenURL(KRTServiceSettings.current.addresses.socialPage);

    /// <summary>Does nothing: this game has no FAQ.</summary>
    public static void ShowFAQSection() { }

    /// <summary>Does nothing: this game has no internal banner ads.</summary>
    public override void OnInternalBannerAdClicked(KRTInternalBannerAdDefinition argBannerAdClicked) { }

    public static string BoolToOnOff(bool value) => value ? "On" : "Off";

    public void ShowMoreGamesPageFromSettings()
    {
        Report(AnalyticsServices.FlurryAndTD, "MoreGames");
        ShowMoreGamesStorePage();
    }
}
