/*
 * Manages the bar shown during a multiplayer match, and presents the countdown and the avatar
 * selector. CreateMultiplayerBar stores the bar in multiplayerBar, the positioning, toggling and
 * showing methods work on that stored bar, and RemoveMultiplayerBar destroys it and clears the
 * property. Showing the bar or flagging the forfeit box does nothing while there is no live bar.
 */
using KRT.UI;

namespace Wendrel;

// The UI of multiplayer matches (races, to the player).
public partial class WendrelUIManager
{
    /// <summary>Null except during a multiplayer match.</summary>
    public KRTMultiplayerBarController? multiplayerBar { get; private set; }

    public KRTMultiplayerBarController? CreateMultiplayerBar()
    {
        // A live bar is reused, so repeated calls neither build a second bar nor add one to the
        // toolbar twice.
        if (multiplayerBar.Live() is null)
        {
            multiplayerBar = InstantiateMultiLayoutUI<KRTMultiplayerBarController>(wenTemplateDefs.multiplayerBarPath)!;
            AddBarOnToolbar(multiplayerBar);
        }
        if (multiplayerBar is { } bar)
            bar.Object.Index = int.MaxValue;
        ShowMultiplayerBar(true);
        return multiplayerBar;
    }

    public void PositionMultiplayerBar() => PositionBar(multiplayerBar.Live());

    public void ToggleMultiplayerBar() => ToggleBar(multiplayerBar.Live());

    public void ShowMultiplayerBar(bool show)
    {
        if (multiplayerBar.Live() is { } bar)
            SetPersistentViewActive(bar, show);
    }

    public virtual void RemoveMultiplayerBar()
    {
        if (multiplayerBar is not { } bar)
            return;
        // Hiding must come before the property is cleared, because ShowMultiplayerBar finds the
        // bar through it. The bar also leaves the toolbar before it is destroyed.
        ShowMultiplayerBar(false);
        RemoveBarFromToolbar(bar);
        bar.Object.Destroy();
        multiplayerBar = null;
    }

    /// <summary>Shows the countdown before a multiplayer match.</summary>
    public KRTCountdownView? CreateCountdownView()
    {
        if (wenTemplateDefs.countdownPath.LoadFromResources() is not { } template)
            return null;
        KRTCountdownView view = template.Create<KRTCountdownView>(uiRoot.Object);
        ShowView(view, argAddTweenIfMissing: false);
        return view;
    }

    /// <summary>Shows the selector for the player's multiplayer avatar.</summary>
    public virtual KRTAvatarSelectorController? ShowAvatarSelectorView(Action<int>? onSelected, Action? onBack)
    {
        if (InstantiateMultiLayoutUI<KRTAvatarSelectorController>(wenTemplateDefs.avatarSelectorPath) is not { } selector)
            return null;
        selector.SetOnBackButtonPressed(() =>
        {
            // Back runs the caller's action first and dismisses the selector afterwards. Done
            // works the other way round, so onSelected receives the id once the selector has been
            // dismissed.
            onBack?.Invoke();
            DismissView(selector);
        });
        selector.SetOnDoneButtonPressed(id =>
        {
            DismissView(selector);
            onSelected?.Invoke(id);
        });
        // Falls back to an empty list if the options are null or of another type.
        selector.LoadWithAvatarDefinitions((gameLogic.playCustomizationOptions as WendrelCustomizationOptions)?.GetAvatars() ?? []);
        ShowView(selector);
        return selector;
    }

    private void SetForfeitMessageBoxShowing(bool showing)
    {
        if (multiplayerBar.Live() is { } bar)
            bar.isForfeitMessageBoxShowing = showing;
    }
}
