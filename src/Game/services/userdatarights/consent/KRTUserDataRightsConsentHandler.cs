/*
 * Moves the user between the consent, revoked and opt-out popups and runs the stored approval
 * action once consent is given. Init stores that action and opens the consent popup; the popups
 * then call back into the methods here, which record the choice in KRTUserDataRightsFlags, swap
 * popups and update the isShowing flags. Reading a popup property can build the popup, and
 * useFlowForGDPR picks the consent popup it means, so the flag has to stay the same from show to
 * hide.
 */
namespace KRT.UserDataRights;

/// <summary>
/// Shows the consent popups before the game loads, creating each on first use. It is dormant: all data stays on the user's machine, so
/// <see cref="ShouldShowUserDataRightsConsent"/> returns false and the loading screen skips it.
/// </summary>
public class KRTUserDataRightsConsentHandler : Component
{
    private static readonly Static<bool> s_didShowInitialRevokePopup = new();

    private KRTUserDataRightsCCPAConsentPopup? _ccpaConsent;
    private KRTUserDataRightsGDPRConsentPopup? _gdprConsent;
    private KRTUserDataRightsConsentRevokedPopup? _revoked;
    private KRTUserDataRightsOptOutPopup? _optOut;
    private Action? consentApproveAction;

    /// <summary>Whether the user declined at first in this session.</summary>
    public static bool didShowInitialRevokePopup
    {
        get => s_didShowInitialRevokePopup.Value;
        private set => s_didShowInitialRevokePopup.Value = value;
    }

    /// <summary>True for the GDPR popups, false for the CCPA ones.</summary>
    public bool useFlowForGDPR { get; set; }

    public bool isShowingConsentPopup { get; private set; }

    public bool isShowingRevokedPopup { get; private set; }

    public bool isShowingCCPAOptOutPopup { get; private set; }

    private KRTUserDataRightsPopup ConsentPopup => useFlowForGDPR
        ? Make(ref _gdprConsent, "consent-european", popup => popup.Init(ConsentApproved, ConsentRevoked))
        : Make(ref _ccpaConsent, "consent", popup => popup.Init(ConsentApproved, null));

    /// <summary>
    /// The flow flag is handed over when the popup is built, not at each showing, so a kept popup
    /// goes on with the value it got then.
    /// </summary>
    private KRTUserDataRightsPopup RevokedPopup =>
        Make(ref _revoked, "consent-revoked", popup => popup.Init(ReturnToConsent, useFlowForGDPR));

    private KRTUserDataRightsPopup OptOutPopup =>
        Make(ref _optOut, "consent-opt-out", popup => popup.Init(CCPA_HideOptOutPopup, CCPA_ConsentAndOptOut));

    public static bool ShouldShowUserDataRightsConsent() => false;

    /// <summary>Shows the consent popup. The callback runs once the user accepts.</summary>
    public void Init(Action? onApproved)
    {
        useFlowForGDPR = false;
        consentApproveAction = onApproved;
        ShowConsentPopup();
    }

    public void ShowConsentPopup()
    {
        ConsentPopup.ShowPopup();
        isShowingConsentPopup = true;
    }

    public void HideConsentPopup()
    {
        ConsentPopup.HidePopup();
        isShowingConsentPopup = false;
    }

    public void ConsentApproved()
    {
        // The flag is recorded before the callback, so that code started by the callback already
        // finds the consent given. The popup is hidden last and stays up while the callback runs.
        KRTUserDataRightsFlags.UserConsentApproved();
        consentApproveAction?.Invoke();
        HideConsentPopup();
    }

    public void ConsentRevoked()
    {
        KRTUserDataRightsFlags.CCPA_UserConsentRevoked();
        ShowRevokedPopup();
    }

    /// <summary>Shown only in the GDPR flow.</summary>
    public void ShowRevokedPopup()
    {
        if (!useFlowForGDPR)
            return;
        HideConsentPopup();
        RevokedPopup.ShowPopup();
        isShowingRevokedPopup = didShowInitialRevokePopup = true;
    }

    public void HideRevokedPopup()
    {
        // The check comes before the property is read, because reading RevokedPopup in the CCPA
        // flow would build a popup just to hide it.
        if (useFlowForGDPR)
            RevokedPopup.HidePopup();
        isShowingRevokedPopup = false;
    }

    public void CCPA_ShowOptOutPopup()
    {
        OptOutPopup.ShowPopup();
        HideConsentPopup();
        isShowingCCPAOptOutPopup = true;
    }

    public void CCPA_HideOptOutPopup()
    {
        OptOutPopup.HidePopup();
        ShowConsentPopup();
        isShowingCCPAOptOutPopup = false;
    }

    public void CCPA_ConsentAndOptIn()
    {
        KRTUserDataRightsFlags.CCPA_UserOptIn();
        CCPA_HideOptOutPopup();
        ConsentApproved();
    }

    public void CCPA_ConsentAndOptOut()
    {
        KRTUserDataRightsFlags.CCPA_UserOptOut();
        // This brings the consent popup back, and ConsentApproved then hides it again:
        // isShowingConsentPopup goes from false to true to false, and both popups end up closed.
        CCPA_HideOptOutPopup();
        ConsentApproved();
    }

    private void ReturnToConsent()
    {
        HideRevokedPopup();
        ShowConsentPopup();
    }

    /// <summary>
    /// Works on the caller's field through the ref parameter: a popup that Live() still yields is
    /// returned as it is, otherwise a new one is created and stored. setUp runs only for a new
    /// popup, so its callbacks are wired once per instance.
    /// </summary>
    private T Make<T>(ref T? popup, string screen, Action<T> setUp) where T : KRTUserDataRightsPopup
    {
        if (popup.Live() is { } made)
            return made;
        popup = Content.Load<Template>("screens/" + screen)!.Create<T>(Object);
        setUp(popup);
        return popup;
    }
}
