namespace KRT.UI;

/// <summary>Short notes at the edge of the screen.</summary>
public class KRTToastManager
{
    public virtual void DismissCurrentToast(bool force) { }

    public virtual void DismissToastsOfType(KRTToastType type) { }
}
