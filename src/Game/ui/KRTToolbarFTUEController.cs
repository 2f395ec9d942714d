namespace KRT.UI;

/// <summary>Explains the toolbar the first time.</summary>
public class KRTToolbarFTUEController
{
    public Action? onAdvance { get; set; }

    public virtual void SetScreenDarkeningHeight(float height) { }
}
