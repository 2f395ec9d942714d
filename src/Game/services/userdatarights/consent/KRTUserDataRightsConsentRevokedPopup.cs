/*
 * Fills the popup with its English texts in Init and passes a click on the button to the callback
 * given there. Taps on the links go through the overrides, which log a trigger and then let the
 * base class open the page. Init has to run before the popup is shown, since it sets both the
 * texts and the button handler.
 */
using KRT.Localization;
using static KRT.UserDataRights.KRTCCPAAnalytics;

namespace KRT.UserDataRights;

/// <summary>The popup that says the game cannot be played without consent, with a button back to the consent popup.</summary>
public class KRTUserDataRightsConsentRevokedPopup : KRTUserDataRightsPopup
{
    private Action? _goBack;
    private bool _isForGDPR;

    public Label headerText = null!;
    public Button goBackButton = null!;

    public void Init(Action? goBack, bool useFlowForGDPR)
    {
        (_goBack, _isForGDPR) = (goBack, useFlowForGDPR);
        goBackButton.Clicked.Set(OnGoBackClicked);
        headerText.Text = KRTLocalization.GetEnglishString(LocKey.KRT.CCPA_CONSENT_REVOKED_TITLE);
        bodyText.Text = KRTLocalization.GetEnglishString(LocKey.KRT.CCPA_CONSENT_REVOKED_BODY);
    }

    public void OnGoBackClicked()
    {
        Log(Trigger.decline_back);
        _goBack?.Invoke();
    }

    protected override void OnTermsOfServiceClicked()
    {
        Log(Trigger.decline_tos);
        base.OnTermsOfServiceClicked();
    }

    protected override void OnPrivacyPolicyClicked()
    {
        Log(Trigger.decline_privacy);
        base.OnPrivacyPolicyClicked();
    }

    /// <summary>
    /// Drops the event in the GDPR flow, so the callers need no check of their own.
    /// </summary>
    private void Log(Trigger trigger)
    {
        if (!_isForGDPR)
            LogEvent(trigger);
    }
}
