using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel;

// The button of a travel event stands above the toolbar and follows it.
public partial class WendrelUIManager
{
    /// <summary>Makes the button for the first event of a run.</summary>
    public override void SetupSpecialEventToolbar(KRTSpecialEventData argEvent)
    {
        if (KRTSpecialEventsManager.instance is not { IsEligibleForSpecialEvents: true })
            return;
        if (specialEventToolbar.Live() is null &&
            InstantiateMultiLayoutUI<KRTSpecialEventToolbarController>(wenTemplateDefs.specialEventToolbarPath) is { } bar)
        {
            specialEventToolbar = bar;
            bar.Object.Index = 0;
            bar.Init();
            AddBarOnToolbar(bar);
            ToggleSpecialEventToolbar();
            // In tall windows the cards make room for it.
            gameLogic?.UpdateLayout();
        }
        gameLogic?.UpdateSpecialEventToolbar();
    }

    public void PositionSpecialEventToolbar() => PositionBar(specialEventToolbar.Live());

    public void ToggleSpecialEventToolbar() => ToggleBar(specialEventToolbar.Live());

    /// <summary>Shows or hides the button. Races keep its place free.</summary>
    public virtual void UpdateSpecialEventToolbarVisibility(bool show)
    {
        if (specialEventToolbar.Live() is not { } bar)
            return;
        SetFurnitureActive(bar, show && multiplayerBar.Live() is not { isToolbarShowing: true });
    }

    public override float GetToastVerticalOffset() => specialEventToolbar.Live() is null ? 0 : GetBottomBarHeight();
}
