namespace KRT.UI;

/// <summary>One layout of the choice between queen and king.</summary>
public class KRTGenderPickerElements : KRTMultiLayoutElementBase
{
    public CanvasGroup showHideCanvasGroup = null!;
    public KRTTextButton buttonFemale = null!;
    public KRTTextButton buttonImageFemale = null!;
    public KRTTextButton buttonMale = null!;
    public KRTTextButton buttonImageMale = null!;
}
