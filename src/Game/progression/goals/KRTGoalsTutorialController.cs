using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>Explains the goals on a few pages, with one that is reached again and again.</summary>
public class KRTGoalsTutorialController : KRTPaginatedPopupController
{
    /// <summary>What the example asks for.</summary>
    public virtual void SetGoalDescription(LocString argText) => ForEachLayout<KRTGoalsTutorialElements>(
        e => e.goalView.textDescription.Text = e.goalView.textDescriptionComplete.Text = argText.Get());
}
