using KRT.Common;

namespace KRT.UI;

// The settings menu, the play menu and the winning deals menu.
public abstract partial class KRTUIManager
{
    /// <summary>Set by the game manager, which builds the menu.</summary>
    public KRTListViewController? settingsMenu { get; set; }

    public abstract void ShowSettingsMenu();

    public virtual void ShowPlayMenu(Action? argOnShown = null)
    {
        if (playMenu is not { } menu)
            return;
        gameManager.PauseGameplayTimer();
        ShowView(menu, onViewTweenComplete: argOnShown);
    }

    public virtual void DismissPlayMenu()
    {
        if (playMenu is not { } menu)
            return;
        DismissView(menu, argOnViewTweenComplete: () => gameManager.OnBlockingViewDismissed());
        if (KRTGameLogic.instance.ShouldGlowPlayButton())
            StartPlayButtonGlow();
        ShowHUD(true);
    }

    /// <summary>Shows the menu that sets the share of winning deals among new deals.</summary>
    public virtual KRTWinningDealsSettingMenuController? ShowWinningDealsSettingMenu(Func<float> argGetAmount, Action<float> argSetAmount)
    {
        if (InstantiateMultiLayoutUI<KRTWinningDealsSettingMenuController>(templateDefs.winningDealsSettingMenuPath) is not { } menu)
            return null;
        menu.SetWinningDealsSettingAccessors(argGetAmount, argSetAmount);
        ShowInPlaceOfSettings(menu);
        return menu;
    }
}
