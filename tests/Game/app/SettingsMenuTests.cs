/*
 * Tests the settings through the rows the menu is built from and through the manager's methods
 * behind them. Rows are made anew by CreateSettingsEntries or CreateScoringEntries, so reading
 * them back shows the stored setting and not what a row remembers. Change and Read write the same
 * kind of text for each row, which lets values be compared within a run and across a restart.
 * Tests that need a table or a dialog start at the table; the others wait only until the manager
 * is initialized.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class SettingsMenuTests
{
    [Fact]
    public void One_way_of_moving_cards_always_stays()
    {
        using GameTest game = StartReady(out GameManager manager);
        WendrelUserSettings settings = manager.gameSettings;
        settings.tapToMoveOption = KRTTapToMoveOption.On;
        // With tapping on, dragging may be switched off; the next call is then refused, as it
        // would leave no way to move a card. The second half does the same with the roles
        // exchanged.
        manager.AttemptToSetCardDraggingEnabled(false);
        manager.AttemptToSetTapToMoveOption(KRTTapToMoveOption.Off);
        Assert.Equal((false, KRTTapToMoveOption.On), (settings.cardDraggingEnabled, settings.tapToMoveOption));
        manager.AttemptToSetCardDraggingEnabled(true);
        manager.AttemptToSetTapToMoveOption(KRTTapToMoveOption.Off);
        manager.AttemptToSetCardDraggingEnabled(false);
        Assert.Equal((true, KRTTapToMoveOption.Off), (settings.cardDraggingEnabled, settings.tapToMoveOption));
    }

    [Fact]
    public void Every_row_reads_back_what_it_sets_and_the_next_start_knows_it()
    {
        using GameTest game = StartReady(out GameManager manager);
        List<string> expected = Change(manager.CreateSettingsEntries());
        // Compared twice: here with new rows in the same run, and below after a close and a new
        // start, which shows that the values were saved as well.
        Assert.Equal(expected, Read(manager.CreateSettingsEntries()));
        game.Close();

        using var next = GameTest.Start("", game);
        next.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(expected, Read(GameManager.AsGM!.CreateSettingsEntries()));
    }

    [Fact]
    public void Every_link_on_show_opens_a_screen()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // A mail would open elsewhere.
        game.Machine.Platform.OpensLinks = false;
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        ui.ShowSettingsMenu();
        KRTListViewController menu = ui.settingsMenu!;
        var links = new List<KRTListViewEntryModelLink>();
        menu.ForEachEntryModel(row =>
        {
            // A link counts as shown if at least one list row with its ID is active. The links are
            // gathered first, because opening them closes and rebuilds the menu.
            if (row is KRTListViewEntryModelLink link && menu.GetAllListViewEntriesForID(link.ID!).Exists(static r => r.Object.Active))
                links.Add(link);
        });
        // Without this the loop below would pass with nothing to check.
        Assert.NotEmpty(links);
        foreach (KRTListViewEntryModelLink link in links)
        {
            game.Run(1);
            link.onSelected!();
            game.Run(1);
            Assert.True(ui.displayedViews.Exists(view => view != menu), link.ID);
            // The menu is closed and opened again, so that each link starts from the same state.
            ui.DismissAllViewsImmediately();
            ui.ShowSettingsMenu();
        }
    }

    [Fact]
    public void Three_ways_of_counting_exclude_each_other()
    {
        using GameTest game = StartReady(out GameManager manager);
        List<KRTListViewEntryModelToggle> rows = [.. manager.CreateScoringEntries().Cast<KRTListViewEntryModelToggle>()];
        // This order visits each row and also goes back to rows chosen before: 2 to 0, 0 to 1, 1
        // to 2 and 2 to 1.
        foreach (KRTListViewEntryModelToggle row in
            (ReadOnlySpan<KRTListViewEntryModelToggle>)[rows[2], rows[0], rows[1], rows[2], rows[1]])
        {
            row.setCheckBoxValue!(true);
            // Reads all rows back: exactly one may be ticked, and it must be the row just set.
            Assert.Same(row, Assert.Single(rows, static r => r.getCheckBoxValue!()));
        }
    }

    [Fact]
    public void A_running_game_asks_before_the_draw_changes_under_a_known_solution()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameManager manager = GameManager.AsGM!;
        // Set first, so that asking for three cards below is a real change.
        manager.gameSettings.drawOption = DrawOption.DrawOne;
        manager.gameLogic!.DealGame(WendrelDeal.CreateWinningDealForOstrel(
            new(5, SolvedDeals.DrawThreeCards, SolvedDeals.DrawThreeSolution), new(DrawOption.DrawOne)), isReplay: false);
        // The change is asked for once the dealing is over and the game is in its normal state.
        game.RunUntil(() => manager.gameLogic.gameState == KRTGameLogic.State.Normal, 10);
        manager.AttemptToSetDrawOption(DrawOption.DrawThree);
        game.Run(0.5);
        game.Click("button1");
        game.Run(0.5);
        // The first button declines and leaves the setting alone. The second, used below, changes
        // both the setting and the deal being played.
        Assert.Equal(DrawOption.DrawOne, manager.gameSettings.drawOption);
        manager.AttemptToSetDrawOption(DrawOption.DrawThree);
        game.Run(0.5);
        game.Click("button2");
        game.Run(0.5);
        Assert.Equal(
            (DrawOption.DrawThree, DrawOption.DrawThree), (manager.gameSettings.drawOption, manager.gameLogic.currDeal!.currDrawOption));
    }

    [Fact]
    public void Dark_mode_changes_the_whole_table_until_it_is_switched_off()
    {
        using GameTest game = GameFixture.StartAtTable("");
        (int, int, int) light = Look(), dark = (10, 2, 1);
        Switch(game, on: true);
        Assert.Equal((dark, true), (Look(), Theme.Dark));
        game.Kill();

        using var next = GameTest.Start("", game);
        // Checked before any frame has run or the manager is initialized, so the theme must be
        // known from the very beginning of the start.
        Assert.True(Theme.Dark);
        next.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        next.Run(3);
        Assert.Equal((dark, true), (Look(), GameManager.AsGM!.gameSettings.isDarkModeEnabled));
        KRTUIManager.instance.DismissAllViewsImmediately();
        // Saves of earlier versions can have the dark mode designs without dark mode.
        GameManager.AsGM.gameSettings.isDarkModeEnabled = false;
        // The dark designs are still in use here although the flag was cleared. Switching on and
        // off must lead back to the light ones and not take the dark ones for the earlier choice.
        Switch(next, on: true);
        Switch(next, on: false);
        Assert.Equal((light, false), (Look(), Theme.Dark));
        Assert.Empty(game.Errors.Concat(next.Errors));

        static (int, int, int) Look()
        {
            GameLogic logic = GameLogic.gameInstance!;
            // The order is face, back, background, so the dark triple above means face 10, back 2
            // and background 1.
            return (logic.CurrentCardFace!.UniqueId, logic.CurrentCardBack!.UniqueId, logic.CurrentBackground!.UniqueId);
        }

        static void Switch(GameTest game, bool on)
        {
            var row = (KRTListViewEntryModelToggle)GameManager.AsGM!.CreateSettingsEntries().Single(static r => r.ID == "DarkMode");
            row.setCheckBoxValue!(on);
            game.Run(1);
            // The confirming button appears only in some cases, so it is clicked when it is there.
            if (GameTest.Sees("setButton"))
                game.Click("setButton");
            game.Run(2);
        }
    }

    // Those that ask first, or belong to features, are left out.
    private static IEnumerable<KRTListViewEntryModelBase> Plain(IEnumerable<KRTListViewEntryModelBase> rows) => rows.Where(
        static row => row.ID is not ("DarkMode" or "CardDragging" or "Card Spots" or "GOAL_ANIMATIONS" or "GOAL_NOTIFICATIONS"
            or "SpecialEventsNotifications"));

    private static List<string> Change(IEnumerable<KRTListViewEntryModelBase> rows)
    {
        List<string> values = [];
        foreach (KRTListViewEntryModelBase row in Plain(rows))
        {
            if (row is KRTListViewEntryModelToggle toggle)
            {
                bool changed = !toggle.getCheckBoxValue!();
                toggle.setCheckBoxValue!(changed);
                values.Add($"{row.ID} {changed}");
            }
            else if (row is KRTListViewEntryModelToggleGroup group)
            {
                // Takes the next option and wraps round at the end: with three options, selection
                // 2 becomes (2 + 1) % 3 = 0. With two or more options the value therefore differs
                // from before.
                int changed = (group.getSelection!() + 1) % group.multiSelectionOptions.Count;
                group.setSelection!(changed);
                values.Add($"{row.ID} {changed}");
            }
        }
        return values;
    }

    /// <summary>
    /// Must give the same text as Change, row for row. Kinds of rows that Change passes over yield
    /// an empty text here and are dropped.
    /// </summary>
    private static List<string> Read(IEnumerable<KRTListViewEntryModelBase> rows) =>
    [
        .. Plain(rows).Select(static row => row switch
        {
            KRTListViewEntryModelToggle toggle => $"{row.ID} {toggle.getCheckBoxValue!()}",
            KRTListViewEntryModelToggleGroup group => $"{row.ID} {group.getSelection!()}",
            _ => "",
        }).Where(static text => text.Length > 0),
    ];

    /// <summary>
    /// Waits for the manager to be initialized but not for a dealt table, which is enough for
    /// reading and setting rows.
    /// </summary>
    private static GameTest StartReady(out GameManager manager)
    {
        var game = GameTest.Start();
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        manager = GameManager.AsGM!;
        return game;
    }
}
