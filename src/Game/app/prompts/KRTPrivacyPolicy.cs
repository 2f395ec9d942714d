/*
 * Shows a privacy notice with a single button and remembers that it was accepted. Callers ask
 * ShouldShowPrivacyPolicyMessageBox first, because the method that shows the box does not check
 * the flag itself.
 */
using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>The privacy policy notice, for players of versions that had none. A fresh install marks it as shown.</summary>
public sealed class KRTPrivacyPolicy : KRTISaveable
{
    private const string PRIVACY_POLICY_SHOWN_KEY = "PrivacyPolicyMessageShown_1";

    private bool hasShown;

    public void LoadMyData(KRTIStorageReader reader) => hasShown = reader.GetBool(PRIVACY_POLICY_SHOWN_KEY, defaultValue: false);

    public void SaveMyData(KRTIStorageWriter writer) => writer.SetBool(PRIVACY_POLICY_SHOWN_KEY, hasShown);

    public void OnFreshInstall() => hasShown = true;

    public bool ShouldShowPrivacyPolicyMessageBox() => !hasShown;

    public void ShowPrivacyPolicyMessageBox(Action? onDismissedCallback = null)
    {
        KRTUIManager ui = KRTUIManager.instance;
        // With canceling off and the second button inactive, OK is the way out, so the callback
        // implies acceptance.
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.PRIVACY_POLICY_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.PRIVACY_POLICY_MAIN_TEXT))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Privacy_").SetCancelable(false).SetButton2Active(false)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), Accept, KRTMessageBoxController.ButtonColor.Blue));
        Report("privacy_imp");

        void Accept()
        {
            // Accepting also turns on demographic ads; OnFreshInstall sets the flag without making
            // this call.
            KRTAdManager.instance.EnableDemographicAds(true);
            Report("privacy_ok");
            // Set on acceptance and not on showing, so a notice left unanswered when the game ends
            // is due again.
            hasShown = true;
            onDismissedCallback?.Invoke();
        }
    }

    private static void Report(string name) => KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name);
}
