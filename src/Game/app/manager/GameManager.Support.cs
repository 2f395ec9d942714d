using System.Text;
using KRT.Ads;
using KRT.Common;
using Wendrel.CustomerService;

namespace Wendrel;

// Ways from the game to its makers.
public sealed partial class GameManager
{
    /// <summary>Writes the player's questions to the makers.</summary>
    public EmailCustomerServiceProvider? emailCustomerServiceManager { get; set; }

    public void ShowCustomerSupportEmail()
    {
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "Support_Click", "Type", "EMail");
        emailCustomerServiceManager?.ContactUs();
    }

    /// <summary>The settings that explain most questions, a line each.</summary>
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

    /// <summary>This game has no list of frequent questions.</summary>
    public static void ShowFAQSection() { }

    /// <summary>This game has no house banners.</summary>
    public override void OnInternalBannerAdClicked(KRTInternalBannerAdDefinition argBannerAdClicked) { }

    public static string BoolToOnOff(bool value) => value ? "On" : "Off";

    public void ShowMoreGamesPageFromSettings()
    {
        Report(AnalyticsServices.FlurryAndTD, "MoreGames");
        ShowMoreGamesStorePage();
    }
}
