/*
 * Carries the looks, links and click action of one promoted app to the play menu's button. The
 * install check, the store URL and the store id all rest on androidPackageName, so it must be set
 * before any of them is used.
 */
using System.Globalization;
using System.Text;
using KRT.Common;

namespace KRT.CrossPromotion;

/// <summary>The data of a cross-promotion in the play menu.</summary>
public sealed record KRTCrossPromoPlayMenuButtonPromo
{
    /// <summary>
    /// Parsed once and shared by all promos; the package name fills its placeholder.
    /// </summary>
    private static readonly CompositeFormat s_storeUrl = CompositeFormat.Parse(KRTUtil.GetAppStoreLaunchUrlFormatString());

    public string androidPackageName { get; init; } = "";

    public string iOSAppUrl { get; init; } = "";

    public string iTunesProductIdentifier { get; init; } = "";

    /// <summary>
    /// Null leaves the button's present icon in place. The colours, the secondary icon and the
    /// click action follow the same rule.
    /// </summary>
    public Sprite? appIcon { get; init; }

    public string mainText { get; init; } = "";

    public Action? clickAction { get; init; }

    public string kochavaLinkAndroid { get; init; } = "";

    public string blxClickLinkAndroid { get; init; } = "";

    public string blxImpressionLinkAndroid { get; init; } = "";

    public string kochavaLinkIOS { get; init; } = "";

    public string blxClickLinkIOS { get; init; } = "";

    public string blxImpressionLinkIOS { get; init; } = "";

    public Color? backgroundColor { get; init; }

    public Color? downloadButtonColor { get; init; }

    public Sprite? secondaryIcon { get; init; }

    public bool IsPromoAppInstalled() => KRTUtil.ApplicationInstalled(androidPackageName);

    public string GetAppStoreLaunchUrl() =>
        string.Format(CultureInfo.InvariantCulture, s_storeUrl, androidPackageName);

    public void LaunchAppStorePage() => KRTUtil.OpenURL(GetAppStoreLaunchUrl());

    public string GetPlatformStoreID() => androidPackageName;
}
