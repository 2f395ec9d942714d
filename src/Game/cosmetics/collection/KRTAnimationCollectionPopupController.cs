namespace KRT.UI;

/// <summary>Tells of a winning show that was found.</summary>
public class KRTAnimationCollectionPopupController : KRTMultiLayoutUI<KRTAnimationCollectionPopupElements>
{
    public KRTBackgroundDimmer _dimmer = null!;
}
