using KRT.Common;

namespace KRT.UI;

// One operation for each screen.
public abstract partial class KRTUIManager
{
    /// <summary>Set by who builds it: the game manager.</summary>
    public KRTListViewController? settingsMenu { get; set; }

    public abstract void ShowSettingsMenu();

    public virtual void ShowPlayMenu(Action? argOnShown = null)
    {
        if (playMenu is not { } menu)
            return;
        gameManager?.PauseGameplayTimer();
        ShowView(menu, onViewTweenComplete: argOnShown);
    }

    public virtual void DismissPlayMenu()
    {
        if (playMenu is not { } menu)
            return;
        DismissView(menu, argOnViewTweenComplete: () => gameManager?.OnBlockingViewDismissed());
        if (KRTGameLogic.instance is { } logic && logic.ShouldGlowPlayButton())
            StartPlayButtonGlow();
        ShowHUD(true);
    }

    /// <summary>Sets how many new deals are known to be winnable.</summary>
    public virtual KRTWinningDealsSettingMenuController? ShowWinningDealsSettingMenu(Func<float> argGetAmount, Action<float> argSetAmount)
    {
        if (InstantiateMultiLayoutUI<KRTWinningDealsSettingMenuController>(templateDefs.winningDealsSettingMenuPath) is not { } menu)
            return null;
        menu.SetWinningDealsSettingAccessors(argGetAmount, argSetAmount);
        ShowInPlaceOfSettings(menu);
        return menu;
    }
}
