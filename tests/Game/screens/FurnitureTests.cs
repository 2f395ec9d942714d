/*
 * Drives a running game through its header, toolbar, menus and solution player, and checks what
 * the player would then see. The tests start a game with GameFixture and hold it with using, so it
 * ends with the test. They reach the controllers through static instances that belong to the game
 * now running, so nothing here can be read before the start. Most changes are followed by game.Run
 * with a number of seconds, because layout and transitions need frames to pass; an assertion
 * without a run demands an immediate effect.
 */
using KRT.Common;
using KRT.Extensions;
using KRT.UI;

namespace Wendrel.Tests;

public class FurnitureTests
{
    /// <summary>
    /// Looked up anew on every access, so it follows the game that the current test has started.
    /// </summary>
    private static KRTToolbarController Toolbar => KRTUIManager.instance.toolBar!;

    private static KRTHeaderController Header => KRTUIManager.instance.inGameHeader!;

    [Theory]
    // Which groups show, and where the width of each begins.
    [InlineData(true, true, "0 0.33 0.67")]
    [InlineData(false, true, "- 0 0.5")]
    [InlineData(true, false, "0 - -")]
    public void Numbers_that_show_share_the_header(bool score, bool timeAndMoves, string starts)
    {
        using GameTest game = GameFixture.StartAtTable("");
        Switch("Show_Score", score);
        Switch("Show_Time_Moves", timeAndMoves);
        game.Run(0.1);
        KRTHeaderElements shown = Header.currentlyDisplayedElement;
        float width = shown.statsContainer!.Width;
        // The group's left edge is measured from the header's middle, so dividing by the width and
        // adding 0.5 makes the left end 0. Three visible groups start at 0, 1/3 and 2/3, printed
        // as 0, 0.33 and 0.67; with the score hidden, the other two start at 0 and 0.5. The
        // invariant culture keeps the decimal point on machines that would print a comma.
        Assert.Equal(starts, string.Join(' ', new[] { shown.parentScore, shown.parentTime, shown.parentMoves }.Select(g =>
            g.Object.Active ? ((g.LocalPosition.X + g.Area.X) / width + 0.5f).ToString(
                "0.##", System.Globalization.CultureInfo.InvariantCulture) : "-")));

        static void Switch(string setting, bool on)
        {
            // The switch goes through the settings row, as a player's would, so the way from
            // setting to header is tested too. Single throws if the ID is missing or occurs twice.
            var row = (KRTListViewEntryModelToggle)GameManager.AsGM!.CreateSettingsEntries().Single(row => row.ID == setting);
            row.setCheckBoxValue!(on);
        }
    }

    [Theory]
    // What stands on the header, and whether its bar is drawn.
    [InlineData(false, false, false, false)]
    [InlineData(true, false, false, true)]
    [InlineData(false, true, false, true)]
    [InlineData(false, false, true, true)]
    public void An_empty_header_draws_no_bar(bool moves, bool button, bool objective, bool expected)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Score and time are off in all cases, so only the moves, the button and the objective can
        // give the bar a reason to be drawn.
        Header.SetScoreVisibility(false);
        Header.SetTimeVisibility(false);
        Header.SetMovesVisibility(moves);
        Header.SetDealTypeButtonVisible(button);
        Header.SetHeaderContentMode(
            objective ? KRTHeaderController.HeaderContentMode.Objective : KRTHeaderController.HeaderContentMode.Stats);
        // No frame runs after the setters, so they must bring the bar up to date themselves.
        Assert.Equal(expected, Header.currentlyDisplayedElement.bannerBG!.IsRunning);
    }

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    [InlineData("--screen 1000x1000@96")]
    public void A_hint_leaves_the_name_on_the_cloth_whole(string options)
    {
        // In tall windows, the journey's button lifts the hint.
        using GameTest game = GameFixture.StartOnJourney(options, stopsLeft: 5);
        game.Click("hintButton");
        game.Run(0.1);
        // The name is found by its object name; First throws if the cloth carries none, so the
        // test can't pass without it.
        MeshRenderer name = GameLogic.gameInstance!.playfield.Object.AllBelow<MeshRenderer>()
            .First(static r => r.Object.Name == "SPRITE_PLAYFIELD_BRANDING");
        Rect banner = WendrelUIManager.gameInstance!.hintBanner!.currentlyDisplayedElement.hintBanner.Rect.GetWorldRect();
        // Both edges are in world coordinates with Y growing upwards: the name's lower edge may
        // reach at most one unit below the banner's top.
        Assert.True(name.WorldBounds.Min.Y >= banner.Top - 1);
    }

    [Fact]
    public void Left_handed_play_mirrors_the_buttons_and_back_restores_them()
    {
        using GameTest game = GameFixture.StartAtTable("");
        string before = Order();
        GameManager.AsGM!.baseSettings.handedness.value = KRTHandedness.Left;
        game.Run(0.2);
        // Mirroring means the same buttons in reverse order: "a b c" must become "c b a". A lost
        // or added button fails as well.
        Assert.Equal(string.Join(' ', before.Split(' ').Reverse()), Order());
        GameManager.AsGM.baseSettings.handedness.value = KRTHandedness.Right;
        game.Run(0.2);
        Assert.Equal(before, Order());

        // Lists the buttons by their position from left to right, not by their order in the tree.
        // The names are joined and later split at spaces, so a button name must not contain one.
        static string Order() => string.Join(' ', Toolbar.currentlyDisplayedElement.buttonParent.Object.AllBelow<KRTTextButton>()
            .OrderBy(static b => b.Transform.Position.X).Select(static b => b.Object.Name));
    }

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 1080x2340@420")]
    public void Furniture_that_is_called_back_on_its_way_out_returns(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowHUD(false);
        // This run is kept short so that the call back comes while the furniture is still leaving.
        // The full second after it would reveal a hiding that goes on and switches the objects off
        // in the end.
        game.Run(0.1);
        ui.ShowHUD(true);
        game.Run(1);
        Assert.True(Toolbar.Object.ActiveInTree && Header.Object.ActiveInTree);
        Assert.True(Toolbar.IsToolbarShowing());
        // Zero is the toolbar's resting height; being active is not enough if it stopped halfway.
        Assert.Equal(0, Toolbar.Rect.AnchoredPosition.Y);
        // A toolbar that came back must also take clicks, which the opened play menu proves.
        game.Click("playButton");
        game.Run(0.5);
        Assert.True(GameTest.Sees("randomDealButton"));

        ui.DismissPlayMenu();
        // Now the hiding is left to finish, and both objects must really become inactive. This
        // shows that the earlier return was due to the second call.
        ui.ShowHUD(false);
        game.Run(1);
        Assert.False(Toolbar.Object.ActiveInTree || Header.Object.ActiveInTree);
    }

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    public void A_click_on_the_table_puts_the_toolbar_away_and_back(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        // Converts canvas units to window pixels by the shorter side: at 1600x1000 it is 1000 /
        // Canvas.ShortSide. The point lies 60 units beyond the toolbar's height and halfway
        // across, so it scales with the window and misses the buttons.
        float unit = Math.Min(Window.Width, Window.Height) / Canvas.ShortSide, middle = Window.Width / 2;
        Vector2 free = new(middle, (Toolbar.GetHeight() + 60) * unit);
        game.ClickAt(free);
        game.Run(0.5);
        Assert.False(Toolbar.IsToolbarShowing());
        Assert.False(GameTest.Sees("hintBanner"));
        // The same point serves for both clicks, so it has to be free with the toolbar shown and
        // with it hidden.
        game.ClickAt(free);
        game.Run(0.5);
        Assert.True(Toolbar.IsToolbarShowing());
    }

    [Fact]
    public void The_back_key_closes_the_titles_before_the_menu()
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Click("playButton");
        game.Run(0.7);
        // Opens the titles on top of the play menu, so two layers are now waiting for the back
        // key.
        game.Click("bar");
        game.Run(0.7);
        Assert.True(GameTest.Sees("titles"));
        // One press may close only the upper layer: the menu's own button must still be visible
        // afterwards.
        game.Press(Key.Escape);
        game.Run(0.7);
        Assert.False(GameTest.Sees("titles"));
        Assert.True(GameTest.Sees("randomDealButton"));
        game.Press(Key.Escape);
        game.Run(0.7);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    [Fact]
    public void A_button_that_is_off_hides_its_badge_and_can_still_answer()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Collects the answers in order, so the final comparison also catches a callback that runs
        // twice or the wrong one.
        string heard = "";
        Toolbar.SetToolbarButtonCallback(KRTToolbarButtons.Goals, () => heard += "on ");
        Toolbar.SetToolbarButtonDisabledCallback(KRTToolbarButtons.Goals, () => heard += "off ");
        Toolbar.AttachBadgeToGoalsButton();
        game.Run(0.5);
        // The badge may stand under either of two object names: one is enough here, while below
        // neither may be seen.
        Assert.True(GameTest.Sees("KRTBadge") || GameTest.Sees("badge"));
        Toolbar.SetInteractionWithAllToolbarButtons(false);
        game.Run(0.1);
        Assert.False(GameTest.Sees("KRTBadge") || GameTest.Sees("badge"));
        // The same click is made with the buttons off and on. The first must reach the disabled
        // callback before the buttons are switched back, which gives "off " and then "on ".
        game.Click("goalsButton");
        Toolbar.SetInteractionWithAllToolbarButtons(true);
        game.Click("goalsButton");
        Assert.Equal("off on ", heard);
    }

    [Fact]
    public void The_play_button_glows_again_when_all_buttons_are_back()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTImageFlasher flasher = Toolbar.currentlyDisplayedElement.playButtonFlasher!;
        Toolbar.StartPlayButtonGlow();
        Assert.True(flasher.isFlashing);
        // Switching all buttons off stops the flashing but must not forget that a glow was asked
        // for, as nobody calls StartPlayButtonGlow again below.
        Toolbar.SetInteractionWithAllToolbarButtons(false);
        Assert.False(flasher.isFlashing);
        // Allowing the play button alone does not bring the glow back; it waits until all buttons
        // are allowed.
        Toolbar.SetInteractionWithToolbarButton(KRTToolbarButtons.Play, allow: true);
        Assert.False(flasher.isFlashing);
        Toolbar.SetInteractionWithAllToolbarButtons(true);
        Assert.True(flasher.isFlashing);
    }

    [Fact]
    public void With_no_share_of_winning_deals_the_menu_lets_the_player_choose()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTUIManager ui = KRTUIManager.instance;
        game.Click("settingsButton");
        game.Run(0.5);
        // The menu gets a getter and a setter instead of a value, so dragging the knob writes
        // straight to the game settings checked below.
        ui.ShowWinningDealsSettingMenu(
            static () => GameManager.AsGM!.gameSettings.winningDealsAmount,
            static value => GameManager.AsGM!.gameSettings.winningDealsAmount = value);
        game.Run(0.5);
        Assert.Equal("50%", GameTest.Text("currentValueLabel"));
        // The drag is far longer than the slider, so the value has to stop at its lower end, 0,
        // and not go below.
        game.Drag("knob", new Vector2(-2000, 0));
        Assert.Equal(0, GameManager.AsGM!.gameSettings.winningDealsAmount);
        // The change from a wide to a tall window comes before the label is read, so the text for
        // a zero share must survive the new layout.
        game.Resize(900, 1400);
        Assert.Equal("You choose", GameTest.Text("currentValueLabel"));
        game.Press(Key.Escape);
        game.Run(1);
        // The first Escape leads back from the slider to the settings list, and the second leaves
        // the list.
        Assert.True(GameTest.Sees("list-menu"));
        game.Press(Key.Escape);
        game.Run(0.5);

        game.Click("playButton");
        game.Run(0.5);
        Assert.Equal("Random deal", GameTest.Text("randomDealButton"));
        // Under Vegas scoring the winning deal is refused with a message, which button1 dismisses.
        GameManager.AsGM.gameSettings.scoringOption = ScoringOption.Vegas;
        game.Click("winningDealButton");
        game.Run(0.5);
        game.Click("button1");
        game.Run(0.5);
        // The refusal leaves the menu open.
        GameManager.AsGM.gameSettings.scoringOption = ScoringOption.Standard;
        game.Click("winningDealButton");
        // Waits for the state as well as the type, so the new deal is ready for play before the
        // next one is requested.
        game.RunUntil(
            static () => GameLogic.gameInstance is { currDeal.type: KRTDealBase.Type.Winning, gameState: KRTGameLogic.State.Normal }, 10);

        // Once a new player's first deals are over, the share decides about all others.
        GameManager.AsGM.tutorialDeals = [];
        // Select is lazy, so each share is set, dealt and read before the next one. The ends of
        // the range make the outcome certain: 0 must give a random deal and 1 a winning one, while
        // a share between them could give either.
        Assert.Equal([KRTDealBase.Type.Random, KRTDealBase.Type.Winning], ((float[])[0, 1]).Select(static share =>
        {
            GameManager.AsGM!.gameSettings.winningDealsAmount = share;
            GameLogic.gameInstance.DealNewRandomizedGameType();
            return GameLogic.gameInstance.currDeal!.type;
        }));
    }

    [Fact]
    public void A_solution_can_be_paused_stepped_and_stopped()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealNewWinningGame();
        // The replay is started only once dealing is over and the table is in its normal state.
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal, 10);
        logic.ReplaySolutionForCurentDeal();
        game.RunUntil(() => logic.totalMovesMade > 1, 10);
        game.Click("pauseButton");
        // This second lets a move that was under way at the click finish, so the count taken next
        // is final.
        game.Run(1);
        int moves = logic.totalMovesMade;
        game.Run(2);
        Assert.Equal(moves, logic.totalMovesMade);
        game.Click("pauseButton");
        game.Run(2);
        // Two seconds after resuming, one or two more moves must have been made: the replay goes
        // on at its own pace and doesn't catch up on the pause.
        Assert.InRange(logic.totalMovesMade, moves + 1, moves + 2);
        game.Resize(900, 1400);
        // After two clicks the button is on, and the layout for a tall window must take over that
        // state.
        Assert.True(KRTUIManager.instance.replayController!.currentlyDisplayedElement.pauseButton.On);
        game.Click("stopButton");
        game.Run(1);
        Assert.Null(KRTUIManager.instance.replayController);
        Assert.True(GameTest.Sees("message-box"));
    }
}
