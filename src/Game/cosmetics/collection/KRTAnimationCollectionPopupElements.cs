using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the popup for a newly collected winning animation.</summary>
public class KRTAnimationCollectionPopupElements : KRTMultiLayoutElementBase
{
    public KRTAnimationCollectionPackView packView = null!;
    public Label headerText = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        headerText.Text = KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_TITLE);
    }
}
