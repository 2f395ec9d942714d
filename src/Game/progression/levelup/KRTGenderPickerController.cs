namespace KRT.UI;

/// <summary>Asks whether titles shall be those of a queen or of a king.</summary>
public class KRTGenderPickerController : KRTMultiLayoutUI<KRTGenderPickerElements>
{
    public KRTBackgroundDimmer bgDim = null!;
}
