using System.Text;
using KRT.Ads;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// Ways from the game to its makers.
public sealed partial class GameManager
{
    /// <summary>Where questions go. While there is no address, the settings show no way to ask.</summary>
    private static string SupportAddress => "";

    public void ShowCustomerSupportEmail()
    {
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "Support_Click", "Type", "EMail");
        if (SupportAddress.Length > 0)
            WriteMail(SupportAddress, Text(LocKey.Game.APPTITLE), KRTUtil.GetGeneralCustomerSupportEmailInfo() + GetCustomerSupportInfoString());
    }

    /// <summary>Opens a mail in the person's own program. Where there is none, the text can be copied and sent in another way.</summary>
    public void WriteMail(string address, string subject, string body)
    {
        if (KRTUtil.OpenEmail(address, subject, body))
            return;
        UI.ShowMessageBox(UI.CreateMessageBox()
            .SetTitle(Text(LocKey.KRT.SEND_MAIL_CHOOSER_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.SEND_MAIL_BY_HAND, address, body))
            .SetButton1(Text(LocKey.KRT.CANCEL), null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(Text(LocKey.KRT.COPY_TEXT), () => Engine.Surroundings.Platform.CopyText(body), KRTMessageBoxController.ButtonColor.Green));
    }

    /// <summary>The settings that explain most questions, a line each.</summary>
    public string GetCustomerSupportInfoString() => new StringBuilder()
        .AppendLine("Sounds=" + BoolToOnOff(gameSettings.isAudioEnabled))
        .AppendLine("Auto Hints=" + BoolToOnOff(gameSettings.isAutoHintsEnabled))
        .ToString();

    /// <summary>This game has no house banners.</summary>
    public override void OnInternalBannerAdClicked(KRTInternalBannerAdDefinition argBannerAdClicked) { }

    public static string BoolToOnOff(bool value) => value ? "On" : "Off";

    public void ShowMoreGamesPageFromSettings()
    {
        Report(AnalyticsServices.FlurryAndTD, "MoreGames");
        ShowMoreGamesStorePage();
    }

    private IEnumerable<KRTListViewEntryModelBase> CreateSupportEntries()
    {
        if (SupportAddress.Length > 0)
            yield return Link("Support", Text(LocKey.KRT.SUPPORT), ShowCustomerSupportEmail);
    }
}
