using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel;

// The special event toolbar sits on top of the main toolbar and follows it.
public partial class WendrelUIManager
{
    /// <summary>Creates the special event toolbar on the first call of a run.</summary>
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
            // In portrait, the playfield makes room for it.
            gameLogic.UpdateLayout();
            gameLogic.UpdatePlayfieldBrandingPositioning();
        }
        gameLogic.UpdateSpecialEventToolbar();
    }

    public void PositionSpecialEventToolbar() => PositionBar(specialEventToolbar.Live());

    public void ToggleSpecialEventToolbar() => ToggleBar(specialEventToolbar.Live());

    /// <summary>Shows or hides the special event toolbar. It stays hidden while the multiplayer bar is in its place.</summary>
    public virtual void UpdateSpecialEventToolbarVisibility(bool show)
    {
        if (specialEventToolbar.Live() is not { } bar)
            return;
        SetPersistentViewActive(bar, show && multiplayerBar.Live() is not { isToolbarShowing: true });
    }

    public override float GetToastVerticalOffset() => specialEventToolbar.Live() is null ? 0 : GetBottomBarHeight();
}
