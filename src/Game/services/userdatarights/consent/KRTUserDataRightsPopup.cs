using KRT.Common;

namespace KRT.UserDataRights;

/// <summary>
/// The base class of the consent popups, which appear before the game loads, when there is no view stack yet. A popup is shown by
/// activating its object, and its one layout fits every window.
/// </summary>
public abstract class KRTUserDataRightsPopup : Component, IClick, IHandPointer
{
    protected const string TEXT_LINK_TOS = "TOS", TEXT_LINK_PP = "PP";

    /// <summary>The text with tappable links.</summary>
    public Label bodyText = null!;

    /// <summary>Shown when a tapped link has no address, because message boxes are not available yet.</summary>
    public Label noPageText = null!;

    protected override void OnCreate() => bodyText.Hit = true;

    public virtual void ShowPopup()
    {
        noPageText.Object.Active = false;
        Object.Active = true;
    }

    public virtual void HidePopup() => Object.Active = false;

    public bool ShowsHandAt(Vector2 position) => bodyText.LinkAt(position) is not null;

    public virtual void OnClick(PointerEvent e)
    {
        if (bodyText.LinkAt(e.Position) is { } link)
            OnLink(link);
    }

    /// <summary>Opens the page for a link id.</summary>
    protected internal virtual void OnLink(string link)
    {
        // Ignores case, so that links still work in upper-cased text.
        if (link.Equals(TEXT_LINK_TOS, StringComparison.OrdinalIgnoreCase))
            OnTermsOfServiceClicked();
        else if (link.Equals(TEXT_LINK_PP, StringComparison.OrdinalIgnoreCase))
            OnPrivacyPolicyClicked();
    }

    protected virtual void OnTermsOfServiceClicked() => OpenPage(KRTServiceSettings.current.addresses.termsPage);

    protected virtual void OnPrivacyPolicyClicked() => OpenPage(KRTServiceSettings.current.addresses.privacyPage);

    private void OpenPage(string address)
    {
        noPageText.Object.Active = address.Length == 0;
        KRTUtil.OpenURL(address);
    }
}
