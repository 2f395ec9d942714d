using KRT.Common;

namespace KRT.UserDataRights;

/// <summary>
/// A question that stands before the game, while there are no views yet. It is shown by activating it, and its layout fits every
/// window.
/// </summary>
public abstract class KRTUserDataRightsPopup : Component, IClick, IHandPointer
{
    protected const string TEXT_LINK_TOS = "TOS", TEXT_LINK_PP = "PP";

    /// <summary>The text whose links can be clicked.</summary>
    public Label bodyText = null!;

    /// <summary>Answers a link that has no address; there are no message boxes yet.</summary>
    public Label noPageText = null!;

    protected override void OnCreate() => bodyText.Hit = true;

    public virtual void ShowPopup() => Object.Active = true;

    public virtual void HidePopup() => Object.Active = false;

    public bool ShowsHandAt(Vector2 position) => bodyText.LinkAt(position) is not null;

    public virtual void OnClick(PointerEvent e)
    {
        if (bodyText.LinkAt(e.Position) is { } link)
            OnLink(link);
    }

    /// <summary>Opens the page that a link stands for.</summary>
    protected internal virtual void OnLink(string link)
    {
        // Capital letters in a text must not cut its links.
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
