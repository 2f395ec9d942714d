using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>The button that opens the map of a travel event.</summary>
public partial class KRTSpecialEventToolbarController : KRTMultiLayoutUI<KRTSpecialEventToolbarElements>, KRTIPersistentUI
{
    /// <summary>How far it drops when the toolbar hides.</summary>
    public float toggleTravelDistance { get; set; }

    public virtual void Init() { }

    public virtual void HandleUpdatePlayfieldButtonAppearance(KRTSpecialEventData data) { }

    public virtual void SetButtonsInteraction(bool argAllow) { }

    public virtual void TogglePlayfielToolbar(bool argToolbarShowing, Action? argOnCompleted) { }

    public virtual bool BlocksScreenPoint(Vector2 argScreenPoint) => false;

    public virtual float GetHeight() => 0;

    public virtual float GetToolbarOffset() => currentlyDisplayedElement.offsetFromTopOfToolbar;
}
