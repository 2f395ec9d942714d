/*
 * Saves a game with experience, a move and goals, then restarts it again and again, interrupting
 * each start one frame later than the last. Each start is handed the game closed before it, and
 * after the interruption the table must match the state saved at first. Interrupt performs the
 * chosen event and State describes what has to survive it. The rounds end once the save was
 * already resumed when the interruption came.
 */
using KRT.Common;
using KRT.Goals;
using KRT.Loading;

namespace Wendrel.Tests;

/// <summary>The window's events can arrive in any frame: before the managers exist, and before they have loaded the save.</summary>
public class InterruptedStartTests
{
    [Theory]
    [InlineData("close")]
    [InlineData("minimise")]
    [InlineData("minimise and close")]
    [InlineData("resize")]
    [InlineData("escape")]
    public void The_saved_game_outlasts_an_interruption_in_any_frame_of_loading(string interruption)
    {
        GameTest game = GameFixture.StartAtTable("--screen 640x400@96");
        KRTProgressionManager.instance.AddExpToPlayer(9000, queueDelta: false, allowNewTitleList: false);
        GameFixture.StartTable(game);
        Vector3 stock = GameLogic.gameInstance.playfield!.stock!.Transform.Position;
        // Clicking the stock makes a move, and a move count above zero is how the loop recognises
        // a resumed save.
        game.ClickAt(Window.ToScreen(new Vector2(stock.X, stock.Y)));
        game.Run(1);
        // State counts the active goals, which would compare nothing if goals were off.
        Assert.True(KRTGoalsManager.IsGoalsEnabled);
        string saved = State();
        game.Close();

        bool wasResumed = false;
        for (int frame = 0; !wasResumed; frame++)
        {
            game = GameTest.Start("--screen 640x400@96", game);
            game.RunUntil(static () => KRTLoadingScreenController.isLoadingScreenVisible);
            game.Step(frame);
            wasResumed = GameLogic.gameInstance is { totalMovesMade: > 0 };
            // Without this check the loop could end after one round without having interrupted a
            // start before its save was loaded.
            Assert.False(wasResumed && frame == 0, "The first interruption must come before the save is loaded.");
            Interrupt(game, interruption);
            // Matches "close" and "minimise and close", which leave no running game to wait for.
            if (interruption.EndsWith("close", StringComparison.Ordinal))
                game = GameTest.Start("--screen 640x400@96", game);
            GameFixture.WaitForTable(game);
            Assert.Equal(saved, State());
            game.Close();
        }
        game.Dispose();
    }

    private static void Interrupt(GameTest game, string interruption)
    {
        switch (interruption)
        {
            case "close":
                game.Close();
                break;
            case "minimise":
                game.Minimise();
                game.Restore();
                break;
            case "minimise and close":
                game.Minimise();
                game.Close();
                break;
            case "resize":
                game.Machine.Window.Resize(400, 640);
                game.Step();
                game.Machine.Step(0.25f);
                break;
            case "escape":
                game.Press(Key.Escape);
                game.Restore();
                break;
        }
    }

    private static string State() => string.Join(
        "\n", TableFixture.Describe(GameLogic.gameInstance), GameLogic.gameInstance.totalMovesMade,
        KRTProgressionManager.instance.GetPlayerLevel(), KRTGoalsManager.instance.GetActiveGoals().Count);
}
