/*
 * Gives the preview controller one layout's cancel and accept buttons and, for the portrait and
 * the landscape frame alike, an image, a fitter and a button.
 */
namespace KRT.UI;

/// <summary>One layout of the photo's two frames.</summary>
public class KRTCustomImagePreviewElements : KRTMultiLayoutElementBase
{
    public KRTTextButton cancelButton = null!;
    public KRTTextButton acceptButton = null!;
    public Image portraitImage = null!;
    public Image landscapeImage = null!;
    public Fitter portraitFitter = null!;
    public Fitter landscapeFitter = null!;
    public KRTTextButton portraitImageButton = null!;
    public KRTTextButton landscapeImageButton = null!;
}
