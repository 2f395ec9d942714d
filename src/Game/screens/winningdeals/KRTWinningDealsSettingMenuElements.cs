namespace KRT.UI;

/// <summary>One layout of the winning deals' setting.</summary>
public class KRTWinningDealsSettingMenuElements : KRTMultiLayoutElementBase
{
    public KRTTextButton doneButton = null!;
    public Label currentValueLabel = null!;
    public Label descriptionLabel = null!;
    public Label? descriptionLabelLowerSection;
    public Image? starContainer;
    public Slider slider = null!;
}
