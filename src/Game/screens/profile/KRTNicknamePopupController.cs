/*
 * Runs the nickname popup across several layouts that share one typed text. Init connects each
 * layout's field and button to the controller and subscribes to the nickname server. Pressing
 * update validates the text and sends it; the server's event then stores the name and closes the
 * popup, or shows a warning. ViewWillBeDismissed undoes the subscriptions made by Init.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// The nickname popup, shown over the current view. It stays open until the nickname is registered or the player cancels.
/// </summary>
public class KRTNicknamePopupController : KRTMultiLayoutUI<KRTNicknamePopupElementsBase>, KRTIPopup, KRTIDimmableView
{
    private Action? dismissCallback;
    private Action<string>? nicknameUpdatedCallback;
    /// <summary>
    /// The text as last typed in any layout, not yet accepted by the server. "" stands for no
    /// nickname, so "." isn't shown to the player.
    /// </summary>
    private string nickname = "";

    public KRTBackgroundDimmer bgDimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => bgDimmer;

    private static KRTNickname? nicknameManager => KRTGameManagerBase.instance.nicknameManager;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        nickname = nicknameManager is { HasValidNickname: true } manager ? manager.nickname : "";
        ForEachLayout(e =>
        {
            e.nicknameStringUpdated.Add(text => nickname = text);
            e.SetUpdateButtonCallback(UpdateStoredNickname);
            e.SetNicknameText(nickname);
        });
        // Without a server the popup still opens, but no response can reach it.
        if (nicknameManager?.nicknameServer is not { } server)
            return;
        server.confirmationMessageReceived += HandleConfirmation;
        server.duplicateResponseReceived += HandleDuplicate;
        server.errorMessageReceived += HandleError;
    }

    public void UpdateStoredNickname()
    {
        if (KRTNickname.IsValidNickname(nickname))
            nicknameManager?.AttemptNicknameUpdate(nickname, KRTNicknameConfig.GetBaseURL(), KRTNicknameConfig.GetCreateAliasURL());
        else
            Warn(KRTNicknameConfig.GetInvalidNameMessage(nickname));
    }

    /// <summary>
    /// Keeps the callback as well as giving it to the buttons, because the back button and a
    /// confirmed nickname close the popup through it too.
    /// </summary>
    public void SetCancelButtonCallback(Action argCallback)
    {
        dismissCallback = argCallback;
        ForEachLayout(e => e.SetCancelButtonCallback(argCallback));
    }

    public void SetNicknameUpdatedCallback(Action<string>? argCallback) => nicknameUpdatedCallback = argCallback;

    public void SetDescription(string argText) => ForEachLayout(e => e.SetDescription(argText));

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        // Copies the typed text into each layout, so a switch to another layout doesn't lose what
        // the player entered.
        ForEachLayout(e =>
        {
            e.HandleScreenSizeChanged();
            e.SetNicknameText(nickname);
        });
    }

    public virtual void ViewWillBeShown() { }

    /// <summary>
    /// Must mirror the subscriptions in Init. A handler left behind would let the server keep this
    /// popup reachable and call it after it is destroyed.
    /// </summary>
    public virtual void ViewWillBeDismissed()
    {
        if (nicknameManager?.nicknameServer is not { } server)
            return;
        server.confirmationMessageReceived -= HandleConfirmation;
        server.duplicateResponseReceived -= HandleDuplicate;
        server.errorMessageReceived -= HandleError;
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>
    /// Acts like the cancel button. It reports the press as handled even if no callback has been
    /// set.
    /// </summary>
    public virtual bool HandleBackButtonPressed()
    {
        dismissCallback?.Invoke();
        return true;
    }

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.GetPresentationParams();

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.GetPresentationTarget();

    private void HandleConfirmation()
    {
        // Stores the name first, so the updated callback can read it from the manager, and
        // dismisses last, so that callback runs before the popup starts to close.
        nicknameManager?.SetUpdatedNickname(nickname);
        nicknameUpdatedCallback?.Invoke(nickname);
        dismissCallback?.Invoke();
    }

    private void HandleDuplicate() => Warn(LocKey.KRT.DUPLICATE_NICKNAME_MESSAGE);

    private void HandleError() => Warn(KRTNicknameConfig.GetServerFailureMessage());

    /// <summary>
    /// Writes to every layout, so the warning is still there after a layout change.
    /// </summary>
    private void Warn(LocKey.KRT message) => ForEachLayout(e => e.SetWarningText(KRTLocalization.Get(message)));
}
