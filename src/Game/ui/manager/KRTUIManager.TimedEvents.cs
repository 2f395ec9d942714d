/*
 * Creates and controls the bar of a timed event. SetupTimedEventToolbar builds it once, places it
 * and then refreshes its visibility; the other methods work on the live bar.
 */
using KRT.Assets;
using KRT.Common;
using KRT.TimedEvents;

namespace KRT.UI;

// A timed event may put a bar of its own above the toolbar.
public abstract partial class KRTUIManager
{
    public KRTTimedEventToolbarController? timedEventToolbar { get; private set; }

    /// <summary>Creates the bar on the first call, and shows it if the timed event asks for it.</summary>
    public void SetupTimedEventToolbar(KRTStringBackedSceneObjectAsset argTemplate)
    {
        if (KRTTimedEventLibraryManager.instance is null)
            return;
        // A bar that is no longer live counts as missing, so the next call builds a new one.
        if (timedEventToolbar.Live() is null && InstantiateMultiLayoutUI<KRTTimedEventToolbarController>(argTemplate) is { } bar)
        {
            timedEventToolbar = bar;
            // Places the bar just after the play menu: index 4 gives 5, and no play menu gives 1.
            bar.Object.Index = (playMenu?.Object.Index ?? 0) + 1;
            bar.Init();
            AddBarOnToolbar(bar);
            ToggleTimedEventToolbar();
            KRTGameLogic.instance.UpdateLayout();
        }
        // Also runs when the bar already exists, so repeated calls refresh its visibility.
        UpdateTimedEventToolbar(false);
    }

    public void PositionTimedEventToolbar() => PositionBar(timedEventToolbar.Live());

    public void ToggleTimedEventToolbar() => ToggleBar(timedEventToolbar.Live());

    public float GetTimedEventToolBarToggleTravelDistance() => GetToolBarToggleTravelDistance();

    /// <summary>
    /// Forcing wins over the event's wish, which is then not even asked for. Without a manager the
    /// visibility stays unchanged.
    /// </summary>
    public void UpdateTimedEventToolbar(bool argForceHidden)
    {
        if (KRTTimedEventLibraryManager.instance is { } events)
            UpdateTimedEventToolbarVisibility(!argForceHidden && events.ShouldShowToolbar());
    }

    public void UpdateTimedEventToolbarVisibility(bool argShow)
    {
        if (timedEventToolbar.Live() is { } bar)
            SetPersistentViewActive(bar, argShow);
    }
}
