namespace KRT.UI;

/// <summary>Where the player chooses faces, backs and backgrounds.</summary>
public partial class KRTCustomizePickerController
{
    public enum CustomizationPage { BasicCustomization, BackgroundsAndCardFacesOnly, BackgroundsAndCardBacksOnly }

    public enum CustomizationType { CardFace, CardBack, Backgrounds, CardSpots }
}
