namespace KRT.UI;

/// <summary>Says a hint in words, above the toolbar.</summary>
public class KRTHintsBannerController : KRTMultiLayoutUI<KRTHintsBannerElements>
{
    public CanvasGroup hintFadeTarget = null!;
}
