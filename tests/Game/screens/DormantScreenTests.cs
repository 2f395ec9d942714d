/*
 * Opens screens that the tests must build or call up themselves, and checks that they still work:
 * boards, results, toolbars, popups, play menus and first-time lessons. Each test starts at a
 * table, reaches the screens through the UI manager and lets the game run until they have settled.
 * Many then resize the window, since a screen has one layout per shape and the one that was hidden
 * must carry on correctly. OweLessons makes a game owe its first-time overlays by passing changed
 * data through its save and load.
 */
using System.Globalization;
using System.Reflection;
using KRT.Common;
using KRT.Ostrel;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Dormant screens, which nothing in the game opens.</summary>
public class DormantScreenTests
{
    /// <summary>
    /// Looked up anew at each use, because every test starts a game of its own. It may be read only
    /// after the table is up.
    /// </summary>
    private static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    [Fact]
    public void A_deals_board_shows_names_as_images_and_steps_from_day_to_day()
    {
        using GameTest game = GameFixture.StartAtTable("--now 2026-03-12T10:00");
        KRTDealBase? deal = null;
        // The furthest day ahead that the test asks for. The board opens here, so that a step
        // forward is refused and a step back is not.
        DateTime lastDay = KRTDateTime.Today.AddDays(KRTDailyChallengesArchives.NUM_ADVANCE_DAYS);
        KRTDailyChallengesManager.instance.GetChallengeForDay(lastDay, KRTDateTime.Now, found => deal = found);
        // The deal must already have been handed to the callback by now. Its board gets two known
        // entries, one with a Greek name and one with an empty name.
        deal!.scoreLeaderboard.entries.Clear();
        deal.scoreLeaderboard.entries.AddRange([new("Ωμέγα", 900, 100, 90), new("", 800, 110, 95)]);
        KRTLeaderboardController board =
            UI.ShowLeaderboardForWinningDeal(deal, argShowSMHTWButton: false, "", "", UI.GetLeaderboardNames(), UI.GetYourBestHeaders())!;
        game.Run(0.6);
        KRTLeaderboardElements shown = board.currentlyDisplayedElement;
        KRTLeaderboardEntryElements[] rows = [.. shown.Object.AllBelow<KRTLeaderboardEntryElements>()];
        Assert.Equal(["900", "800"], rows.Select(static row => row.rightLabel.Text));
        // Both names have to appear as pictures more than 100 wide, the empty one included.
        Assert.All(rows, static row => Assert.True(row.aliasRenderer.image is { Object.ActiveInTree: true, Rect.Width: > 100 }));

        shown.nextLeaderboardButton.targetButton.Click();
        game.Run(0.6);
        Assert.True(UI.IsShowingUI<KRTMessageBoxController>());
        // The refused step only brings up a message, and the board keeps its deal.
        Assert.Same(deal, board.currentDeal);
        game.Click("button1");
        game.Run(0.6);
        shown.previousLeaderboardButton.targetButton.Click();
        game.Run(0.6);
        Assert.Equal(lastDay.AddDays(-1), board.currentDeal!.date.Date);
        Assert.False(shown.nextLeaderboardButton.showDisabled);

        // A day without a deal leaves an empty board, and nothing waits for it.
        typeof(KRTDailyChallengesManager).GetProperty("ostrelDailyChallengeManager", BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(KRTDailyChallengesManager.instance, new NoDeals());
        shown.previousLeaderboardButton.targetButton.Click();
        game.Run(1);
        // The board stays on the deal it had, but its rows are gone.
        Assert.Equal(lastDay.AddDays(-1), board.currentDeal.date.Date);
        Assert.DoesNotContain(shown.Object.AllBelow<KRTLeaderboardEntryElements>(), static row => row.Object.ActiveInTree);
        // With the board still on top, no message or waiting view has been left over it.
        Assert.Same(board, UI.GetTopmostUI());
    }

    /// <summary>
    /// The plain crown has no jewels, the late perfect one has the single jewel, and the jeweled
    /// and the punctual perfect crowns have the full set.
    /// </summary>
    [Theory]
    [InlineData(KRTResultIcons.Crown, false, false)]
    [InlineData(KRTResultIcons.JeweledCrown, true, false)]
    [InlineData(KRTResultIcons.CrownPerfectLate, false, true)]
    [InlineData(KRTResultIcons.CrownPerfectOnTime, true, false)]
    public void A_crown_wears_the_jewels_it_earned(KRTResultIcons icon, bool all, bool single)
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTResultsController results = UI.ShowResultsUI(argPerformNewRecordAnimations: false, argOnShown: null);
        results.SetResultIcon(icon);
        game.Run(1);
        KRTResultsCrownView crown = results.currentlyDisplayedElement.crownView;
        Assert.Equal((all, single), (IsWorn(crown.allJewelImages[0]), IsWorn(crown.singleJewelImages[0])));

        // An active image without a sprite does not count as a jewel.
        static bool IsWorn(Image jewel) => jewel is { Object.ActiveInTree: true, Sprite: not null };
    }

    [Fact]
    public void A_button_put_behind_another_id_takes_over_its_work()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTToolbarElements bar = UI.toolBar!.currentlyDisplayedElement;
        bool clicked = false;
        // The goals button is put behind the Hint id first, so the callback set for Hint
        // afterwards must land on it and answer a click on goals.
        bar.SetToolbarButton(KRTToolbarButtons.Hint, bar.goalsButton);
        UI.toolBar.SetToolbarButtonCallback(KRTToolbarButtons.Hint, () => clicked = true);
        game.Click("goalsButton");
        Assert.True(clicked);
    }

    [Fact]
    public void A_typed_deal_number_is_filtered_and_outlives_a_turn_of_the_window()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        var selector = UI.InstantiateMultiLayoutUI<KRTNumberedDealSelectorController>(Content.Load<Template>("screens/numbered-deal")!);
        string heard = "", dealt = "";
        selector.SetInputField(KRTInputContentType.IntegerNumber, text => heard = text);
        selector.SetInputFieldCharacterLimit(4);
        selector.SetDealButtonListener(() => dealt = selector.GetInputFieldText());
        selector.SetCancelButtonListener(selector.HandleButtonCancelClicked);
        UI.ShowView(selector);
        game.Run(0.6);
        game.Click("inputField");
        // The x is filtered out and does not count towards the limit of four. The digits 1, 1, 9
        // and 8 fill the field, and 2 and 5 are refused, which leaves 1198.
        game.Type("1x19825");
        // The number was typed into one layout and is read from the other, so it has to be carried
        // across.
        game.Resize(900, 1400);
        game.Run(0.6);
        game.Click("buttonDeal");
        Assert.Equal(("1198", "1198"), (heard, dealt));
        game.Click("buttonCancel");
        game.Run(0.6);
        Assert.False(UI.IsViewDisplayed());
    }

    [Fact]
    public void The_name_popup_stands_in_place_in_a_layout_that_was_hidden()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        var popup = UI.InstantiateMultiLayoutUI<KRTNicknamePopupController>(UI.templateDefs.nickNamePromptPath)!;
        // Pushes every layout far below the screen and then puts back only the one on show. After
        // the resize the other layout appears, and it must have been brought to 0 as well, without
        // any time to run.
        popup.ForEachLayout(static e => e.GetPresentationTarget()!.LocalPosition = new Vector3(0, -9000, 0));
        popup.currentlyDisplayedElement.GetPresentationTarget()!.LocalPosition = default;
        UI.ShowView(popup);
        game.Run(0.6);
        game.Resize(900, 1400);
        Assert.Equal(0, popup.GetPresentationTarget()!.LocalPosition.Y, 1f);
    }

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    public void A_click_chooses_a_tab_of_the_play_menu(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        // Set before the menu is shown, so that the header with its tabs is there when the test
        // looks for it.
        KRTPlayMenuHeaderManager.instance.featureSupported = true;
        UI.ShowPlayMenu();
        game.Run(0.6);
        KRTPlayMenuHeaderElements header = UI.playMenu!.currentlyDisplayedElement.Object.Below<KRTPlayMenuHeaderElements>()!;
        KRTPlayMenuHeaderButton tab = header.GetSpecificButton("Vegas")!;
        // The button area is as wide as three tabs.
        Assert.Equal(3 * tab.Rect.Width, header.buttonAreaConstraint.Width, 0.1f);
        tab.button.Click();
        Assert.Same(tab, Assert.Single(header.Object.AllBelow<KRTPlayMenuHeaderButton>(), static t => t.isSelected));
        // Just one arrow may be active, and it has to line up with the chosen tab.
        SceneObject arrow = Assert.Single(header.arrowParent.Object.Children, static a => a.Active);
        Assert.Equal(tab.Transform.Position.X, arrow.Transform.Position.X, 0.01f);
        UI.DismissPlayMenu();
        game.Run(0.6);
        Assert.False(header.IsAlive);
    }

    [Fact]
    public void The_other_styles_of_the_play_menu_follow_their_buttons()
    {
        using GameTest game = GameFixture.StartAtTable("");
        var joined = UI.InstantiateMultiLayoutUI<KRTPlayMenuController>(Content.Load<Template>("screens/play-menu-joined")!);
        // With these two hidden, three buttons remain, and their shapes must be dealt out again so
        // that they join as top, middle and bottom.
        joined.SetPlayMenuButtonVisible(PlayMenuButtons.WinningDeal, visible: false);
        joined.SetPlayMenuButtonVisible(PlayMenuButtons.Multiplayer, visible: false);
        UI.ShowView(joined);
        game.Run(0.6);
        Assert.Equal(
            ["Top", "Middle", "Bottom"],
            joined.Object.AllBelow<KRTSimplePlayMenuButton>().Select(static b => b.simpleButtonType.ToString()));
        // One counter serves both menus: one click on the daily challenge and one on replay in
        // either footer make the 3 at the end.
        int clicks = 0;
        joined.SetPlayMenuButtonCallback(PlayMenuButtons.DailyChallenge, () => clicks++);
        // The lowest one is turned over.
        Vector3 place = joined.currentlyDisplayedElement.dailyChallengeButton!.Transform.Position;
        game.ClickAt(Window.ToScreen(new Vector2(place.X, place.Y)));
        // Clears the first menu away at once, so that it cannot catch the clicks meant for the
        // second.
        UI.DismissAllViewsImmediately();

        var footers = UI.InstantiateMultiLayoutUI<KRTPlayMenuController>(Content.Load<Template>("screens/play-menu-footers")!);
        footers.SetPlayMenuButtonCallback(PlayMenuButtons.ReplayDeal, () => clicks++);
        UI.ShowView(footers);
        game.Run(0.6);
        game.Click("vxComplexFooterReplayDealButton");
        // Without multiplayer the complex footer gives way to the simple one. The replay callback
        // was set once, before this, and has to work in both.
        footers.SetPlayMenuButtonVisible(PlayMenuButtons.Multiplayer, visible: false);
        game.Run(0.1);
        Assert.False(GameTest.Sees("vxComplexFooterContainer"));
        game.Click("vxSimpleFooterReplayDealButton");
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void The_results_lead_to_the_puzzle_count_down_to_its_next_piece_and_spin_a_records_star()
    {
        using GameTest game = GameFixture.StartAtTable("--now 2026-03-12T10:00");
        KRTResultsController results = UI.ShowResultsUI(argPerformNewRecordAnimations: true, null);
        bool opened = false;
        results.SetResultIcon(KRTResultIcons.PuzzlePiece);
        results.SetupPuzzlePieceButton(() => opened = true);
        results.SetPuzzlePieceTimerEnabled(true);
        var score = new KRTResultsTweenedValue(2, static value => value.ToString("0", CultureInfo.InvariantCulture));
        results.InsertTableEntries(new KRTResultsData("", "", [new("Score", score, score, newPersonalRecord: true, leaderboardRank: -1)]));
        // Lets the score finish counting up, so that the sounds counted next are complete and any
        // later one would stand out.
        game.Run(2);
        int sounds = game.Machine.Sound.Played.Count;
        game.Click("puzzlePieceButton");
        Assert.True(opened);
        // From 10:00 to midnight is 14 hours. A few seconds have passed since the start, so the
        // countdown reads 13:59 and some seconds.
        Assert.Contains("13:59:", GameTest.Text("textCountdownTimer"), StringComparison.Ordinal);
        Transform star = results.currentlyDisplayedElement.resultRows[0].personalRecordStar!.Transform;
        Vector3 before = star.LocalAngles;
        game.Run(1);
        Assert.NotEqual(before, star.LocalAngles);
        // The star keeps turning without a sound of its own.
        Assert.Equal(sounds, game.Machine.Sound.Played.Count);

        results.currentlyDisplayedElement.ConfigureResultsScreenForSpecialEvent(argIsSpecialEventDeal: true);
        // The second value, 9, is passed in but must not be seen, because a special event shows
        // one column.
        results.InsertTableEntriesForSpecialEventResult(new KRTResultsData("", "", [new("Score", "7", "9", newPersonalRecord: false, -1)]));
        game.Run(0.1);
        Assert.Equal(("7", false), (GameTest.Text("leftColumnValue"), GameTest.Sees("rightColumnValue")));
    }

    [Fact]
    public void A_deal_waits_while_its_button_is_explained_for_the_first_time()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        GameLogic logic = GameLogic.gameInstance!;
        // Two lessons are owed, one for each kind of deal tried below.
        OweLessons(logic, "FTUE_OVERLAY_LEADERBOARD", "FTUE_OVERLAY_CALENDAR");
        Explain(() => logic.DealNewWinningGame(), "See your best games here");
        Explain(() => logic.DealNextDailyChallenge(KRTDateTime.Today), "Find every daily challenge here");
        // With both lessons given, this deal goes through without a click on any overlay.
        logic.DealNewWinningGame();
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal);

        void Explain(Action deal, string text)
        {
            deal();
            game.RunUntil(UI.IsShowingUI<KRTHeaderFTUEOverlayController>);
            game.Run(1);
            Assert.Equal(text, GameTest.Text("ftueLabel"));
            AssertPointsAtButton();
            // Swaps the sides of the window. The first call turns it from 1600 by 1000 to 1000 by
            // 1600 and the second turns it back, so both shapes are tried in either order.
            game.Resize(Window.Height, Window.Width);
            AssertPointsAtButton();
            game.Press(Key.Escape);
            game.Run(1);
            // The back key neither closes the overlay nor lets the deal begin. Only the click on
            // the background does that.
            Assert.NotEqual(KRTGameLogic.State.Normal, logic.gameState);
            game.Click("backgroundButton");
            game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal);
            Assert.False(UI.IsViewDisplayed());
        }

        // Called again straight after a resize, so the overlay must already point at the button of
        // the layout now on show. It has to be the topmost view, or the cast fails.
        static void AssertPointsAtButton()
        {
            KRTHeaderFTUEOverlayElements overlay = ((KRTHeaderFTUEOverlayController)UI.GetTopmostUI()!).currentlyDisplayedElement;
            Vector3 button = UI.inGameHeader!.currentlyDisplayedElement.rightButtonImageBank.Transform.Position;
            Assert.Equal((button.X, button.Y), (overlay.icon.Rect.Position.X, overlay.icon.Rect.Position.Y));
            // The button is on the right, so the words stand left of the arrow.
            Assert.True(overlay.ftueLabel.Rect.Position.X < overlay.arrowTransform.Position.X);
        }
    }

    [Fact]
    public void The_toolbar_is_put_away_and_back_for_the_first_time_in_a_wide_window()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        GameLogic logic = GameLogic.gameInstance!;
        OweLessons(logic, "FTUE_VX_TOOLBAR_KEY");
        logic.DealNewRandomGame();
        game.RunUntil(IsTaught);
        game.Run(1);
        // It was made for this shape of the window, and comes back with it.
        game.Resize(1000, 1600);
        game.Run(1);
        // The lesson is hidden in the tall window and not ended, as its return below shows.
        Assert.False(IsTaught());
        game.Resize(1600, 1000);
        game.Run(1);
        // The back key must not end the lesson either, since the text and the touch area are
        // needed right after it.
        game.Press(Key.Escape);
        string? first = GameTest.Text("instructionText");
        game.Click("targetTouchArea");
        game.Run(1);
        Assert.False(UI.toolBar!.IsToolbarShowing());
        // The first click puts the toolbar away and changes the instruction, and the second one
        // brings the toolbar back.
        Assert.NotEqual(first, GameTest.Text("instructionText"));
        game.Click("targetTouchArea");
        game.Run(1);
        Assert.True(UI.toolBar.IsToolbarShowing());
        // Turning the window there and back brought the lesson up again before, but must not do so
        // once it has been completed.
        game.Resize(1000, 1600);
        game.Resize(1600, 1000);
        game.Run(1);
        Assert.False(UI.IsViewDisplayed());

        static bool IsTaught() => UI.IsShowingUI<KRTToolbarFTUEController>();
    }

    /// <summary>Saves and loads the game with these first-time overlays still to be shown.</summary>
    private static void OweLessons(GameLogic logic, params string[] keys)
    {
        // The game's whole state is saved first and only the given keys are changed, so loading it
        // back leaves the rest as it was. A key set to true means that its lesson is still to
        // come.
        var save = new KRTDictionaryStorage();
        logic.SaveMyData(save);
        foreach (string key in keys)
            save.SetBool(key, true);
        logic.LoadMyData(save);
    }

    /// <summary>
    /// Adds nothing of its own, so what it inherits has to answer that a day has no deal.
    /// </summary>
    private sealed class NoDeals : KRTOstrelDailyChallengeManager;
}
