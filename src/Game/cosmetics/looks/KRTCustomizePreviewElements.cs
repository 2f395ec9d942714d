namespace KRT.UI;

/// <summary>One layout of a look tried on: the thing itself, and one bar of buttons.</summary>
public class KRTCustomizePreviewElements : Component, KRTIMultiLayoutElementFull
{
    public Transform? presentationTarget;
    public KRTPresentationParams? presentationParams;
    public Image? backgroundImage;
    public Image[] cardFaceImages = [];
    public Image? cardBackImage;
    public KRTTextButton cancelButton = null!;
    public KRTTextButton setButton = null!;
    public RectTransform? safeAreaContainer;

    public bool isCovering { get; set; } = true;

    public bool constrainToSafeArea => false;

    public virtual KRTLayout layoutType { get; set; } = new();

    public Transform? GetPresentationTarget() => presentationTarget;

    public KRTPresentationParams? GetPresentationParams() => presentationParams;
}
