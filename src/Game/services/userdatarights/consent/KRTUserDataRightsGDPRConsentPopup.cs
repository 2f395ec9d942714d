/*
 * Asks for consent with a scrollable legal text and hands the answer to one of the two callbacks
 * from Init. The popup neither records the choice nor hides itself; the callbacks do both.
 */
using KRT.Loading;
using KRT.Localization;

namespace KRT.UserDataRights;

/// <summary>The GDPR popup that asks for consent.</summary>
public class KRTUserDataRightsGDPRConsentPopup : KRTUserDataRightsPopup
{
    private Action? _accept, _decline;

    public Label headerText = null!;
    public Button acceptButton = null!, declineButton = null!;
    public ScrollView legalTextScrollView = null!;

    public void Init(Action? accept, Action? decline)
    {
        (_accept, _decline) = (accept, decline);
        acceptButton.Clicked.Set(OnAcceptClicked);
        declineButton.Clicked.Set(OnDeclineClicked);
        headerText.Text = KRTLocalization.GetEnglishString(LocKey.KRT.GDPR_CONSENT_TITLE);
        legalTextScrollView.Object.Active = true;
        AppNameStringFormatter.SetFormatedString(bodyText, KRTLocalization.GetEnglishString(LocKey.KRT.GDPR_CONSENT_BODY));
    }

    public override void ShowPopup()
    {
        base.ShowPopup();
        // Y runs from 1 at the start of the text to 0 at its end, so each showing starts at the
        // top, even if the text was scrolled down before.
        legalTextScrollView.Position = Vector2.UnitY;
    }

    public void OnAcceptClicked() => _accept?.Invoke();

    public void OnDeclineClicked() => _decline?.Invoke();
}
