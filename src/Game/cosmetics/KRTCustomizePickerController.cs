/*
 * Holds the state and the button callbacks of the screen where designs are picked. Configure
 * records the chosen type, from which GetPreviewTypeForCurrentType derives the matching preview.
 * The owner registers the cancel and preview callbacks, and the button handlers invoke them; the
 * back button takes the same way as cancel.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>Where the player chooses faces, backs and backgrounds.</summary>
public partial class KRTCustomizePickerController : KRTIPresentableUIView, KRTIFullScreenCover
{
    public enum CustomizationPage { BasicCustomization, BackgroundsAndCardFacesOnly, BackgroundsAndCardBacksOnly }

    public enum CustomizationType { CardFace, CardBack, Backgrounds, CardSpots }

    private Action? onCancelCB, onPreviewCB;

    // What was picked here and is not on the table yet.

    public KRTBackgroundDefinition? pendingBackground { get; protected set; }

    public KRTCardFaceDefinition? pendingCardFace { get; protected set; }

    public KRTCardBackDefinition? pendingCardBack { get; protected set; }

    public CustomizationType currentType { get; protected set; }

    public virtual void Configure(CustomizationPage argPage, KRTCustomizationOptions argOptions, CustomizationType argType) => currentType = argType;

    /// <summary>
    /// CardSpots has no case of its own and gives None.
    /// </summary>
    public KRTCustomizePreviewController.PreviewType GetPreviewTypeForCurrentType() => currentType switch
    {
        CustomizationType.CardFace => KRTCustomizePreviewController.PreviewType.CardFace,
        CustomizationType.CardBack => KRTCustomizePreviewController.PreviewType.CardBack,
        CustomizationType.Backgrounds => KRTCustomizePreviewController.PreviewType.Background,
        _ => KRTCustomizePreviewController.PreviewType.None,
    };

    /// <summary>
    /// Replaces the earlier callback and does not add to it; after null the button does nothing.
    /// </summary>
    public void SetCancelButtonCB(Action? argCallback) => onCancelCB = argCallback;

    public void SetPreviewButtonCB(Action? argCallback) => onPreviewCB = argCallback;

    public void OnCancelButtonPressed() => onCancelCB?.Invoke();

    public void OnPreviewButtonPressed() => onPreviewCB?.Invoke();

    /// <summary>
    /// Returns true even if no cancel callback is set.
    /// </summary>
    public virtual bool HandleBackButtonPressed()
    {
        OnCancelButtonPressed();
        return true;
    }
}
