using KRT.UI;

namespace KRT.SpecialEvents;

/// <summary>One layout of a journey's box. Boxes that only tell something have no map.</summary>
public class KRTSpecialEventsElements : KRTMultiLayoutElementBase
{
    public Label titleText = null!;
    public Label mainText = null!;
    public KRTTextButton buttonOne = null!;
    public KRTTextButton buttonTwo = null!;
    public KRTSpecialEventsMapController? specialEventsMapController;
    public Label countdownTimer = null!;
    public Image? iconImage;
    public SceneObject? souvenirCardBackImagesContainer;
    public Image[] souvenirCardBackImages = [];
    public Transform? godRays;
    public Transform? dotsBlur;
}
