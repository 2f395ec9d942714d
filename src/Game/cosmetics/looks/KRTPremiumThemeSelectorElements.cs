namespace KRT.UI;

/// <summary>One layout of the choice of sets.</summary>
public class KRTPremiumThemeSelectorElements : Component, KRTIMultiLayoutElement
{
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;
    public Label headerText = null!;
    public KRTTextButton cancelButton = null!;
    public KRTTextButton previewButton = null!;

    /// <summary>One for each set; the toggle inside shows the choice.</summary>
    public KRTTextButton[] themeButtons = [];

    public virtual KRTLayout layoutType { get; set; } = new();
}
