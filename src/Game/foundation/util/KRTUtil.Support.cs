using System.Globalization;
using System.Text;
using KRT.Localization;
using KRT.Networking;

namespace KRT.Common;

public static partial class KRTUtil
{
    // Windows truncates longer links; elsewhere the limit is the length of a command line.
    private static readonly int s_maxMailLink = OperatingSystem.IsWindows() ? 2000 : 30_000;

    private const string NO_DEVICE_ID = "0000-0000-0000-0000";

    /// <summary>Five lines about the app and the machine, for a support request.</summary>
    public static string GetGeneralCustomerSupportInfo() => string.Create(CultureInfo.CurrentCulture,
        $"""
        {KRTLocalization.GetEnglishString(LocKey.Game.APPTITLE)} Free version {versionFull}
        System={GetDeviceOSVersion()}
        Processor={GetCPUArchitecture()}, Memory={GetDeviceRAMSize()} MB
        Screen Width={KRTScreen.width}, Height={KRTScreen.height}, DPI={GetScreenDPI():N2}, Inches={GetScreenDiagonal():N2}
        Language={Engine.Host.Platform.Language}

        """).ReplaceLineEndings("\n");

    /// <summary>The support info, preceded by room for the user's message.</summary>
    public static string GetGeneralCustomerSupportEmailInfo() => "My problem/comment is:\n\n\n\n" + GetGeneralCustomerSupportInfo();

    /// <summary>Opens a draft in the user's mail program. Returns false if there is no such program or the text is too long.</summary>
    public static bool OpenEmail(string address, string subject, string body)
    {
        string link = $"mailto:{address}?subject={EscapeStringForEmail(subject)}&body={EscapeStringForEmail(body)}";
        return link.Length <= s_maxMailLink && Engine.Host.Platform.OpenLink(new Uri(link));
    }

    /// <summary>Opens a URL in the browser. The address may be untrusted: anything but an absolute URL opens nothing.</summary>
    public static bool OpenURL(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? link) && Engine.Host.Platform.OpenLink(link);

    public static string EscapeStringForEmail(string? text) => Uri.EscapeDataString(text ?? "");

    /// <summary>The advertising ID for links; all zeros unless the user allows ad tracking.</summary>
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

    /// <summary>Requests an attribution link. Like every request, it fails at once.</summary>
    public static void TriggerKochavaLink(string? link)
    {
        if (string.IsNullOrEmpty(link))
            return;
        if (KRTAnalyticsManager.instance is { advertisingTrackingLimited: false, advertisingID: { Length: > 0 } id })
            link = link.Replace("device_id=device_id", "device_id=" + id, StringComparison.Ordinal);
        KRTNetworkingManager.ExecuteAsyncRESTRequest(KRTRESTMethod.GET, link, "", null, (KRTRESTParameter[]?)null);
    }
}
