using KRT.UI;

namespace KRT.WeeklyEvents;

/// <summary>Opens the week's event from the table.</summary>
public abstract class KRTWeeklyEventsPlayfieldButtonController : KRTMultiLayoutUI<KRTMultiLayoutElementBase>
{
    public abstract void SetButtonVisible(bool argVisible);

    public abstract void SetButtonInteractable(bool argInteractable);

    /// <summary>It follows the toolbar down and up again.</summary>
    public abstract void OnToolbarToggled(bool argShowing);

    /// <summary>What it adds to the bars at the lower edge.</summary>
    public abstract float GetHeightAboveToolbar();
}
