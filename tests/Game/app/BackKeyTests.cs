/*
 * Presses Escape and Back in a game at the table and checks the order in which they act: an open
 * view is closed first, and only a later press undoes a move or minimises the window. Time is run
 * between the presses so that animations can finish, except where a press during one is the point.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class BackKeyTests
{
    [Fact]
    public void Escape_closes_the_view_and_only_the_next_press_undoes()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameManager manager = GameManager.AsGM!;
        GameLogic logic = manager.gameLogic!;
        manager.gameSettings.backButtonUndo = true;
        // Moves one card from stock to waste, which gives the key something to undo.
        logic.HandleMoveMade(new KRTMoveData(logic.playfield.stock!, logic.playfield.waste!, 1, 0, -1, isUndo: false));
        game.Run(1);
        game.Click("settingsButton");
        game.Run(0.5);
        game.Press(Key.Escape);
        // While the menu is still animating out.
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
        // The card is still there, so neither press undid the move.
        Assert.Single(logic.playfield.waste!.cards);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Empty(logic.playfield.waste.cards);
    }

    [Theory]
    [InlineData(Key.Escape, false)]
    [InlineData(Key.Back, true)]
    public void Both_keys_close_a_view_but_only_the_back_key_minimises(Key key, bool minimises)
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Click("settingsButton");
        game.Run(0.5);
        game.Press(key);
        game.Run(1);
        Assert.False(KRTUIManager.instance.IsViewDisplayed() || game.Machine.Window.IsMinimised);
        game.Press(key);
        Assert.Equal(minimises, game.Machine.Window.IsMinimised);
    }

    [Fact]
    public void The_advice_to_hold_undo_outlasts_the_next_press()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameManager.AsGM!.gameSettings.backButtonUndo = true;
        GameLogic logic = GameLogic.gameInstance!;
        // Goes two presses beyond the threshold, so that more presses arrive once the advice is
        // due. The loop below makes as many flips, one for each press to undo.
        int presses = logic.holdUndoBehavior!.individualUndoThreshold + 2;
        for (int move = 0; move < presses; move++)
        {
            logic.PerformStockFlip();
            game.Run(0.5);
        }
        for (int press = 0; press < presses; press++)
        {
            game.Press(Key.Escape);
            game.Run(0.5);
        }
        Assert.True(KRTUIManager.instance.IsShowingUI<KRTMessageBoxController>());
    }
}
