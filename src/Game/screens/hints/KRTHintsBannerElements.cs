namespace KRT.UI;

/// <summary>One layout of the hint's banner.</summary>
public class KRTHintsBannerElements : Component, KRTIMultiLayoutElement
{
    public Image hintBanner = null!;
    public Label hintLabel = null!;

    public virtual KRTLayout layoutType { get; set; } = new();
}
