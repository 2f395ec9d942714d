/*
 * Checks that an unexpected error still fails a later run, and that the seed reaches the choice of
 * deal.
 */
namespace Wendrel.Tests;

public class HarnessTests
{
    [Fact]
    public void An_error_that_nobody_expected_fails_the_test_also_after_a_restart()
    {
        var first = EngineTest.Start(static () => Engine.NextFrame(static () => throw new InvalidOperationException("unnoticed")));
        first.Step(2);
        first.Close();
        // The first run is closed but not disposed, since its own Dispose would already fail; the
        // second keeps it because its error is untaken, and reports it.
        var second = EngineTest.Start(static () => { }, earlier: first);
        Assert.Contains("unnoticed", Assert.ThrowsAny<Exception>(second.Dispose).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void The_seed_decides_which_deal_is_picked()
    {
        Assert.Equal(Deal(seed: 7), Deal(seed: 7));
        Assert.NotEqual(Deal(seed: 7), Deal(seed: 8));

        static string Deal(int seed)
        {
            // Each game ends before the next begins, because they share the static engine.
            using var game = GameTest.Start(seed: seed);
            game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
            game.Run(3);
            GameLogic logic = GameLogic.gameInstance!;
            logic.DealNewWinningGame();
            game.Run(3);
            return TableFixture.Describe(logic);
        }
    }
}
