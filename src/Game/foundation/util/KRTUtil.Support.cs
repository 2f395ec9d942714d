using System.Globalization;
using System.Text;
using KRT.Localization;
using KRT.Networking;

namespace KRT.Common;

public static partial class KRTUtil
{
    // Windows cuts longer links off; elsewhere a link may be as long as a command.
    private static readonly int s_maxMailLink = OperatingSystem.IsWindows() ? 2000 : 30_000;

    private const string NO_DEVICE_ID = "0000-0000-0000-0000";

    /// <summary>What the makers need to know about the machine when somebody asks them for help: five lines.</summary>
    public static string GetGeneralCustomerSupportInfo() => string.Create(CultureInfo.CurrentCulture,
        $"""
        {KRTLocalization.GetEnglishString(LocKey.Game.APPTITLE)} Free version {versionFull}
        System={GetDeviceOSVersion()}
        Processor={GetCPUArchitecture()}, Memory={GetDeviceRAMSize()} MB
        Screen Width={KRTScreen.width}, Height={KRTScreen.height}, DPI={GetScreenDPI():N2}, Inches={GetScreenDiagonal():N2}
        Language={Engine.Surroundings.Platform.Language}

        """).ReplaceLineEndings("\n");

    /// <summary>The same with room for the person's own words before it.</summary>
    public static string GetGeneralCustomerSupportEmailInfo() => "My problem/comment is:\n\n\n\n" + GetGeneralCustomerSupportInfo();

    /// <summary>Opens a mail in the person's own program; false when there is none or the text is too long for it.</summary>
    public static bool OpenEmail(string address, string subject, string body)
    {
        string link = $"mailto:{address}?subject={EscapeStringForEmail(subject)}&body={EscapeStringForEmail(body)}";
        return link.Length <= s_maxMailLink && Engine.Surroundings.Platform.OpenLink(new Uri(link));
    }

    /// <summary>Opens a page in the browser. Addresses may come from elsewhere: what is none opens nothing.</summary>
    public static bool OpenURL(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? link) && Engine.Surroundings.Platform.OpenLink(link);

    public static string EscapeStringForEmail(string? text) => Uri.EscapeDataString(text ?? "");

    /// <summary>The advertising id for links; zeros unless the person lets themselves be told apart.</summary>
    public static string GetDeviceId() =>
        KRTAnalyticsManager.instance is { advertisingTrackingLimited: false } analytics ? analytics.advertisingID : NO_DEVICE_ID;

    public static string GetTreasureId() => "";

    /// <summary>Fills the placeholders of a link, such as "[appVersion]".</summary>
    public static void ReplaceStringBuilderDataParameters(StringBuilder link)
    {
        (string Placeholder, string? Value)[] parameters =
        [
            ("[appVersion]", versionFull),
            ("[appLanguage]", KRTLocalization.currentLoadedLanguage),
            ("[deviceRegion]", GetCountryCode(useLocaleOnly: false)),
            ("[deviceOsVersion]", GetDeviceOSVersion()),
            ("[treasureDataId]", GetTreasureId()),
            ("[deviceId]", GetDeviceId()),
            ("[deviceModel]", GetDeviceModel()),
        ];
        foreach ((string placeholder, string? value) in parameters)
            link.Replace(placeholder, KRTNetworkingManager.UrlEncode(value));
    }

    /// <summary>Asks for the link of an attribution service; like every request it fails at once.</summary>
    public static void TriggerKochavaLink(string? link)
    {
        if (string.IsNullOrEmpty(link))
            return;
        if (KRTAnalyticsManager.instance is { advertisingTrackingLimited: false, advertisingID: { Length: > 0 } id })
            link = link.Replace("device_id=device_id", "device_id=" + id, StringComparison.Ordinal);
        KRTNetworkingManager.ExecuteAsyncRESTRequest(KRTRESTMethod.GET, link, "", null, (KRTRESTParameter[]?)null);
    }
}
