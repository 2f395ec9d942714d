namespace KRT.UI;

public partial class KRTToolbarController
{
    public virtual void SetInteractionWithToolbarButton(KRTToolbarButtons button, bool allow) { }

    public virtual void StartPlayButtonGlow() { }

    public virtual void StopPlayButtonGlow() { }
}
