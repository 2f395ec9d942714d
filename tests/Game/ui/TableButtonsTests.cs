/*
 * Plays through the table's buttons as a user would, by clicking objects by name and checking
 * which view appears. The first test repeats one long path for three screen shapes, and each step
 * relies on the one before having closed its view. The second starts the game without the table
 * fixture, to catch the moment when the first help is about to show.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>A new player's first steps: deal, move, undo, ask for a hint, look into the settings, deal again.</summary>
public class TableButtonsTests
{
    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    [InlineData("--screen 1080x2340@420")]
    public void The_buttons_of_the_table_do_what_they_say(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        GameLogic logic = GameLogic.gameInstance!;
        // Remembered so that the wait for the random deal cannot be met by the deal that was
        // already on the table.
        KRTDealBase? first = logic.currDeal;

        game.Click("playButton");
        game.Run(0.5);
        Assert.True(GameTest.Sees("randomDealButton"));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());

        game.Click("playButton");
        game.Run(0.5);
        game.Click("randomDealButton");
        game.RunUntil(() => logic.currDeal != first && logic is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal }, 10);
        game.Run(0.5);

        Assert.False(IsUsable(KRTToolbarButtons.Undo));
        // The move goes straight to the logic, one card from stock to waste, so that the test does
        // not depend on where the cards lie in each screen shape. Undo must then leave the waste
        // empty.
        logic.HandleMoveMade(new KRTMoveData(logic.playfield.stock!, logic.playfield.waste!, 1, 0, -1, isUndo: false));
        game.Run(1);
        Assert.True(IsUsable(KRTToolbarButtons.Undo));
        game.Click("undoButton");
        game.Run(1);
        Assert.Empty(logic.playfield.waste!.cards);

        game.Click("hintButton");
        game.Run(1);
        game.Click("settingsButton");
        game.Run(0.5);
        Assert.True(GameTest.Sees("list-menu"));
        game.Click("doneButton");
        game.Run(0.5);
        game.Click("goalsButton");
        game.Run(0.5);
        Assert.True(GameTest.Sees("message-box"));
        game.Click("button1");
        game.Run(0.5);
        game.Click("helpButton");
        game.Run(0.5);
        Assert.True(GameTest.Sees("how-to-play"));
        game.Click("nextButton");
        game.Run(0.5);
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    [Fact]
    public void The_first_help_waits_until_other_boxes_are_closed()
    {
        using GameTest game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(static () => GameLogic.gameInstance is { waitingForHowToPlayToShow: true }, 40);
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        // The box opens while the help is still waiting. The help must stay away as long as the
        // box is up, and come by itself once the views are gone.
        ui.ShowMessageBox(ui.CreateMessageBox().SetTitle("First"));
        game.Run(1);
        Assert.False(ui.IsTutorialViewShowing());
        ui.DismissAllViewsImmediately();
        game.Run(1);
        Assert.True(ui.IsTutorialViewShowing());
    }

    private static bool IsUsable(KRTToolbarButtons button) =>
        KRTUIManager.instance.toolBar!.currentlyDisplayedElement.GetToolbarButton(button)!.IsUsable;
}
