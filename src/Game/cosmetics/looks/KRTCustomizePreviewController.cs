using KRT.Common;

namespace KRT.UI;

/// <summary>Shows a look at full size before it is taken.</summary>
public partial class KRTCustomizePreviewController : KRTMultiLayoutUI<KRTCustomizePreviewElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    public enum PreviewType { Background, CardBack, CardFace, HolidayTheme, PremiumTheme, CommunityEvent, DarkModeTheme, None }

    private Action? onCancelCB, onSetCB;

    public PreviewType currentMode { get; private set; }

    public virtual void Configure(
        PreviewType argType, KRTBackgroundDefinition? argBackground, KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack) =>
        currentMode = argType;

    public void SetCancelButtonCB(Action? argCallback) => onCancelCB = argCallback;

    public void SetSetButtonCB(Action? argCallback) => onSetCB = argCallback;

    public void OnCancelButtonPressed() => onCancelCB?.Invoke();

    public void OnSetButtonPressed() => onSetCB?.Invoke();

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnCancelButtonPressed();
        return true;
    }
}
