namespace KRT.UI;

/// <summary>The bar of a timed event, above the toolbar.</summary>
public abstract class KRTTimedEventToolbarController : KRTMultiLayoutUI<KRTMultiLayoutElementBase>, KRTIPersistentUI
{
    /// <summary>How far it drops when the toolbar hides.</summary>
    public float toggleTravelDistance { get; set; }

    public abstract void Init();

    public abstract void SetButtonsInteraction(bool argAllow);

    public abstract void TogglePlayfieldToolbar(bool argToolbarShowing, Action? argOnCompleted);

    public abstract bool BlocksScreenPoint(Vector2 argScreenPoint);

    public abstract float GetHeight();

    public abstract float GetToolbarOffset();
}
