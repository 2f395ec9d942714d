namespace KRT.UI;

/// <summary>A box of several pages that are turned by buttons or by a drag.</summary>
public class KRTPaginatedPopupController : KRTMultiLayoutUI<KRTPaginatedPopupElements>
{
    public KRTBackgroundDimmer _dimmer = null!;
    public CanvasGroup rootGroup = null!;
}
