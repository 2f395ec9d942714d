/*
 * Opens a message box that asks the player to accept changed terms, and keeps the version recorded
 * for this player. ShouldShow returns false, so AttemptToShow opens nothing and only a direct call
 * to Show does. The recorded version comes from the ad parameters at installation, and from
 * latestUpdatePromptVersion when the player accepts.
 */
using System.Globalization;
using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The prompt for updated terms of service. It is never shown automatically; it only records the version of the terms at installation.
/// </summary>
public sealed class KRTTermsOfServiceUpdatePrompt : KRTISaveable
{
    /// <summary>
    /// These ids must match the link attributes in the two strings below, because
    /// GetTextLinkActions uses them as the keys of its actions.
    /// </summary>
    public const string TEXT_LINK_TOS = "TOS", TEXT_LINK_PP = "PP";
    public const string TEXT_LINK_TOS_STRING = "<link=\"TOS\"><color=blue><u>Terms of Service</u></color></link>";
    public const string TEXT_LINK_PP_STRING = "<link=\"PP\"><color=blue><u>Privacy Policy</u></color></link>";

    private const string AD_PARAMS_TOS_UPDATE_PROMPT_VERSION_KEY = "TermsOfServiceUpdatePromptVersion";
    private const string AD_PARAMS_TOS_UPDATE_PROMPT_MAIN_TEXT = "TermsOfServiceUpdatePromptMainText";
    private const string DEFAULT_UPDATE_PROMPT_VERSION = "CCPA_2020", FRESH_INSTALL_UPDATE_PROMPT_VERSION = "FreshInstall";
    private const string CURRENT_UPDATE_PROMPT_VERSION = "CurrentUpdatePromptVersion";
    private const string DEFAULT_UPDATE_PROMPT_MAIN_TEXT =
        "We've updated our {1} and {2} for {0}! Please review and \"Accept\" to continue";

    private string currentUpdatePromptVersion = DEFAULT_UPDATE_PROMPT_VERSION;

    /// <summary>The version of the terms that the prompt announces.</summary>
    public string latestUpdatePromptVersion { get; set; } = "";

    public void LoadMyData(KRTIStorageReader reader) =>
        currentUpdatePromptVersion = reader.GetString(CURRENT_UPDATE_PROMPT_VERSION, DEFAULT_UPDATE_PROMPT_VERSION);

    public void SaveMyData(KRTIStorageWriter writer) => writer.SetString(CURRENT_UPDATE_PROMPT_VERSION, currentUpdatePromptVersion);

    /// <summary>
    /// Stores the FreshInstall marker if the ad parameters offer no version at this point.
    /// </summary>
    public void OnFreshInstall() => currentUpdatePromptVersion = ReadVersion(FRESH_INSTALL_UPDATE_PROMPT_VERSION);

    /// <summary>
    /// Reads the version again once the parameters have arrived, replacing a marker that
    /// OnFreshInstall may have stored too early. If there is still no version, the result is
    /// CCPA_2020. Runs that are not a fresh install keep the loaded value.
    /// </summary>
    public void OnAdParamsReady()
    {
        if (KRTGameManagerBase.instance.isFreshInstall)
            currentUpdatePromptVersion = ReadVersion(DEFAULT_UPDATE_PROMPT_VERSION);
    }

    public static bool ShouldShow() => false;

    public bool AttemptToShow()
    {
        if (!ShouldShow())
            return false;
        Show();
        return true;
    }

    public void Show()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTGameManagerBase.instance.GetAppTitle()).SetMainText(GetMainText())
            .SetImage("Message Box Images/img_messagebox_happy_king").SetCancelable(false).SetButton2Active(false)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.ACCEPT), Accept, KRTMessageBoxController.ButtonColor.Blue)
            .EnableTouchOnTextLinks(GetTextLinkActions()));
        Report("privacy_imp");

        void Accept()
        {
            Report("privacy_ok");
            // Read when the button is pressed, not when the box opens, so
            // latestUpdatePromptVersion must be set by then.
            currentUpdatePromptVersion = latestUpdatePromptVersion;
        }
    }

    /// <summary>
    /// Placeholder 0 is the app title, 1 the terms link and 2 the policy link. A text from the ad
    /// parameters must keep to these, because string.Format throws on a higher index or an unpaired
    /// brace.
    /// </summary>
    public static string GetMainText() => string.Format(
        CultureInfo.InvariantCulture,
        KRTAdManager.instance.GetAdParamString(AD_PARAMS_TOS_UPDATE_PROMPT_MAIN_TEXT, DEFAULT_UPDATE_PROMPT_MAIN_TEXT),
        KRTGameManagerBase.instance.GetAppTitle(), TEXT_LINK_TOS_STRING, TEXT_LINK_PP_STRING);

    public static Dictionary<string, Action> GetTextLinkActions() => new()
    {
        [TEXT_LINK_TOS] = KRTGameManagerBase.instance.ShowBrackenloftTermsOfService,
        [TEXT_LINK_PP] = KRTGameManagerBase.instance.ShowPrivacyPolicy,
    };

    /// <summary>
    /// The fallback is given twice: as the default of the lookup, and again for a lookup that
    /// returns null.
    /// </summary>
    private static string ReadVersion(string fallback) =>
        KRTAdManager.instance.GetAdParamString(AD_PARAMS_TOS_UPDATE_PROMPT_VERSION_KEY, fallback, suppressEarlyAccessWarning: true)
        ?? fallback;

    private static void Report(string name) => KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name);
}
