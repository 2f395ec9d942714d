namespace KRT.UI;

public partial class KRTProgressionController
{
    /// <summary>Whether the bar is on the screen or on its way there.</summary>
    public virtual bool visible => false;

    public virtual void ShowProgressionUI(KRTLayout argLayout, bool argInteractable, Action? argOnShown) => argOnShown?.Invoke();

    public virtual void HideProgressionUI(Action? argOnHidden) => argOnHidden?.Invoke();

    public virtual void SetInteractable(bool argInteractable) { }

    public void BringToFront() => Object.Index = int.MaxValue;

    public virtual void ShowTitlesUnlocked() { }

    /// <summary>Lets experience fly from a place into the bar.</summary>
    public virtual void StartProgressionAnimation(Transform argOrigin, uint argPoints, Action? argOnComplete) => argOnComplete?.Invoke();

    public virtual void CancelAnimation(bool argRunCallback) { }
}
