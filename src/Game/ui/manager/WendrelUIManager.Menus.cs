/*
 * Shows and dismisses the settings menu and the menus reached from it: statistics, scoring options
 * and local leaderboards. Settings and statistics menus are kept and reused, while the scoring and
 * leaderboard menus destroy themselves on dismissal and are built anew. Live() checks guard the
 * stored references, because a field can still hold a menu that is gone. Opening settings or
 * statistics also stops the play button's glow and pauses the gameplay timer.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// The menus that are opened from the settings.
public partial class WendrelUIManager
{
    public KRTListViewController? statisticsMenu { get; private set; }

    /// <summary>Set by the game manager, which builds the menu.</summary>
    public KRTListViewController? scoringOptionMenu { get; set; }

    public KRTListViewController? localLeaderboardsSettings { get; private set; }

    /// <summary>Badges the settings button and the menu's support entry.</summary>
    public void UpdateCustomerServiceBadging(bool show)
    {
        UpdateSettingsMenuBadging(show);
        UpdateHudSettingsButtonBadge(show);
    }

    public void UpdateSettingsMenuBadging(bool show)
    {
        // Adding is not guarded by a check for a live menu, but removing is, since a menu that
        // does not exist has no badge to remove.
        if (show)
            AddBadgeToSettingsEntry("Support");
        else
            settingsMenu.Live()?.RemoveBadgeFromEntry("Support");
    }

    public void UpdateHudSettingsButtonBadge(bool show)
    {
        if (show)
            toolBar?.AttachBadgeToSettings();
        else
            toolBar?.RemoveBadgeFromSettings();
    }

    public override void ShowSettingsMenu()
    {
        // The menu is built on first use. It is checked again afterwards because the game manager
        // does the building, and without a menu nothing is shown or paused.
        if (settingsMenu.Live() is null)
            GameManager.AsGM.PreCacheSettingsMenu();
        if (settingsMenu.Live() is not { } menu)
            return;
        // A reused menu may hold old values, so it is updated before it is shown.
        gameManager.UpdateSettingsMenu();
        ShowView(menu);
        RequestAnalyticsSettingsRefresh();
        StopPlayButtonGlow();
        gameManager.PauseGameplayTimer();
    }

    public override void DismissSettingsMenu(bool argMovingToNewScreen)
    {
        base.DismissSettingsMenu(argMovingToNewScreen);
        // Settings may have been changed while the menu was open, so analytics is asked to read
        // them again, as it was on opening.
        RequestAnalyticsSettingsRefresh();
        KRTVelquistEventHandler.HideVelquistButton();
    }

    public void ShowStatisticsMenu()
    {
        // Built once and then reused, so the entries, analytics events and reset button are set up
        // only here.
        if (statisticsMenu.Live() is null)
        {
            statisticsMenu = CreateSettingsMenu(
                KRTLocalization.Get(LocKey.KRT.STATISTICS), gameLogic.stats.GetEntriesForStatisticsMenu(), DismissStatisticsMenu);
            AddInteractionAnalyticsEventsToSettingsMenu(statisticsMenu, "Statistics");
            statisticsMenu.ConfigureResetButton(KRTLocalization.Get(LocKey.KRT.RESET), OnResetStatistics);
            statisticsMenu.Object.Name = "STATISTICS_MENU";
        }
        ShowInPlaceOfSettings(statisticsMenu!);
        StopPlayButtonGlow();
        gameManager.PauseGameplayTimer();
    }

    /// <summary>
    /// This is also the close callback given to the menu when it is created.
    /// </summary>
    public void DismissStatisticsMenu() => DismissASettingsMenu(statisticsMenu);

    public void OnResetStatistics() => ShowMessageBox(CreateMessageBox()
        .SetImage(WARNING_IMAGE)
        .SetTitle(KRTLocalization.Get(LocKey.KRT.RESET))
        .SetMainText(KRTLocalization.Get(LocKey.KRT.RESET_WARNING))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.YES), ResetStatistics, KRTMessageBoxController.ButtonColor.Red)
        .SetButton2(KRTLocalization.Get(LocKey.KRT.NO), null, KRTMessageBoxController.ButtonColor.Blue));

    /// <summary>
    /// The menu destroys itself on dismissal, so scoringOptionMenu must be checked with Live()
    /// before use.
    /// </summary>
    public virtual KRTListViewController CreateScoringOptionMenu(
        string argTitle, IReadOnlyList<KRTListViewEntryModelBase> argEntries, Action argOnClose, string argButtonText) =>
        CreateSettingsMenu(argTitle, argEntries, argOnClose, argButtonText, argDestroyOnDismiss: true);

    public void ShowScoringOptionMenu()
    {
        // A menu that is still being dismissed is about to destroy itself, so it cannot be reused.
        FinishDismissal(scoringOptionMenu);
        // The game manager builds the menu and stores it in scoringOptionMenu, so the property is
        // read again below.
        if (scoringOptionMenu.Live() is null)
            GameManager.AsGM.CreateScoringOptionSelection();
        if (scoringOptionMenu.Live() is { } menu)
            ShowInPlaceOfSettings(menu);
    }

    public void DismissScoringOptionMenu()
    {
        if (scoringOptionMenu.Live() is { } menu)
            DismissView(menu);
    }

    /// <summary>Shows a menu with one leaderboard link per draw option.</summary>
    public void ShowLocalLeaderboardsSettings()
    {
        // Built on each call without looking at the previous menu, which destroys itself when
        // dismissed.
        localLeaderboardsSettings = CreateSettingsMenu(
            KRTLocalization.Get(LocKey.KRT.LOCAL_LEADERBOARD_SETTING), [LinkTo(DrawOption.DrawOne), LinkTo(DrawOption.DrawThree)],
            DismissLocalLeaderboardsSettings, argDestroyOnDismiss: true);
        ShowInPlaceOfSettings(localLeaderboardsSettings);

        KRTListViewEntryModelLink LinkTo(DrawOption draw)
        {
            // Worked out once per link and captured by onSelected, so each link opens its own draw
            // option's board whatever the current deal or setting is.
            int type = GameLogic.GetLocalLeaderboardType(draw);
            string name = GameLogic.GetLocalLeaderboardTypeName(type);
            return new KRTListViewEntryModelLink
            {
                ID = name,
                name = name,
                onSelected = () => ShowLocalLeaderboard(type, GetLocalLeaderboardNames()),
            };
        }
    }

    public void DismissLocalLeaderboardsSettings()
    {
        if (localLeaderboardsSettings.Live() is { } menu)
            DismissView(menu);
    }

    private static void RequestAnalyticsSettingsRefresh()
    {
        // Only sets a flag for analytics to act on later. Without a game analytics instance the
        // request is dropped.
        if (WendrelAnalytics.gameInstance is { } analytics)
            analytics.refreshSettingValues = true;
    }

    private void ResetStatistics()
    {
        // Runs when the player confirms the warning. It clears the local leaderboards as well as
        // the statistics, and refreshes the menu last so that it shows the cleared values.
        gameLogic.stats.ResetForPlayer();
        KRTLocalLeaderboardsManager.instance.ClearAllEntries();
        statisticsMenu.Live()?.Refresh();
    }
}
