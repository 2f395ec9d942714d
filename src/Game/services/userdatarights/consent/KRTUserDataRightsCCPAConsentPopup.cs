/*
 * Asks the user to accept the terms and passes the answer to the callbacks given to Init. Init
 * connects the buttons and chooses the layout by test bucket: link buttons with a short body, or a
 * scrollable text. ShowPopup then resets the scroll position, and OnFrame feeds it to the scroll
 * report, which decides when an event is due.
 */
using System.Globalization;
using KRT.Loading;
using KRT.Localization;
using static KRT.UserDataRights.KRTCCPAAnalytics;

namespace KRT.UserDataRights;

/// <summary>The CCPA popup that asks for consent to the terms.</summary>
public class KRTUserDataRightsCCPAConsentPopup : KRTUserDataRightsPopup
{
    private const string TEXT_LINK_CCPA = "CCPA", TITLE_DECORATION = "<b>{0}</b>";

    private readonly KRTScrollReport _scrollReport = new();
    private Action? _accept, _optOut;

    public Button termsButton = null!, privacyButton = null!, acceptButton = null!;
    public Label acceptButtonText = null!;
    public SceneObject simpleBodyContainer = null!;
    public ScrollView legalTextScrollView = null!;

    private static bool useVariantA => KRTCCPAABTest.GetBucket() == KRTCCPAABTest.BUCKET_A_ID;

    /// <summary>
    /// Either callback may be null; the click is then handled without a further step.
    /// </summary>
    public void Init(Action? accept, Action? optOut)
    {
        (_accept, _optOut) = (accept, optOut);
        termsButton.Clicked.Set(OnTermsOfServiceClicked);
        privacyButton.Clicked.Set(OnPrivacyPolicyClicked);
        acceptButton.Clicked.Set(OnAcceptClicked);
        termsButton.Object.Active = privacyButton.Object.Active = simpleBodyContainer.Active = useVariantA;
        legalTextScrollView.Object.Active = !useVariantA;
        acceptButtonText.Text = KRTLocalization.GetEnglishString(LocKey.KRT.ACCEPT);
        AppNameStringFormatter.SetLongCustomFormattedString(
            bodyText, KRTLocalization.GetEnglishString(LocKey.KRT.VELQUIST_TERMS_POPUP_TEXT), TITLE_DECORATION);
    }

    public override void ShowPopup()
    {
        base.ShowPopup();
        legalTextScrollView.Position = Vector2.UnitY;
        // Must match the Y of the position set above, which is 1. Otherwise the reset itself could
        // be reported as scrolling by the user.
        _scrollReport.Begin(1);
    }

    public void OnAcceptClicked()
    {
        LogEvent(Trigger.complete, "opt in");
        PurgeSavedData();
        _accept?.Invoke();
    }

    public void OnCCPAOptOutClicked()
    {
        LogEvent(Trigger.disclosure_ccpa);
        _optOut?.Invoke();
    }

    protected internal override void OnLink(string link)
    {
        // Only this link, in upper or lower case, means opting out. The base class handles the
        // others.
        if (link.Equals(TEXT_LINK_CCPA, StringComparison.OrdinalIgnoreCase))
            OnCCPAOptOutClicked();
        else
            base.OnLink(link);
    }

    protected override void OnFrame(float delta)
    {
        // The timer runs only in the scrollable layout. Moving from 1 to 0.94 exceeds the
        // threshold of 0.05, so once a second has passed, "94" is logged.
        if (!useVariantA && _scrollReport.Step(delta, legalTextScrollView.Position.Y))
            LogEvent(Trigger.disclosure_scroll, MathF.Round(legalTextScrollView.Position.Y * 100).ToString(CultureInfo.InvariantCulture));
    }

    protected override void OnTermsOfServiceClicked()
    {
        LogEvent(Trigger.disclosure_tos);
        base.OnTermsOfServiceClicked();
    }

    protected override void OnPrivacyPolicyClicked()
    {
        LogEvent(Trigger.disclosure_privacy);
        base.OnPrivacyPolicyClicked();
    }
}
