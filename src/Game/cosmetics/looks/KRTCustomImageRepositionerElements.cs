/*
 * Holds the parts of one framing layout: the photo view, the card back frame, the buttons and the
 * scale bounds, 0.01 to 2.5 unless a layout sets others; fields declared with null! must be
 * assigned before they are read.
 */
namespace KRT.UI;

/// <summary>One layout of the photo's framing.</summary>
public class KRTCustomImageRepositionerElements : Component, KRTIMultiLayoutElement
{
    public float MIN_SCALE_FACTOR = 0.01f;
    public float MAX_SCALE_FACTOR = 2.5f;
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;
    public KRTCustomImageView customImage = null!;

    /// <summary>Seen only while a card back is framed.</summary>
    public Image customCardBackFrame = null!;

    public CanvasGroup ftueView = null!;
    public RectTransform safeAreaContainer = null!;
    public KRTTextButton cancelButton = null!;
    public KRTTextButton doneButton = null!;
    public KRTTextButton rotateButton = null!;

    public virtual KRTLayout layoutType { get; set; } = new();
}
