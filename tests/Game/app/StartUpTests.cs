namespace Wendrel.Tests.App;

public class StartUpTests
{
    [Fact]
    public void The_game_gets_ready_and_leaves_its_settings_behind()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.Run(0.2);
        GameManager first = GameManager.AsGM!;
        Assert.True(first is { isInitialized: true, isFreshInstall: true });
        first.gameSettings.quickPlayEnabled = false;
        game.Close();

        using var next = GameTest.Start("--now 2026-03-04T10:00", game);
        next.Run(0.2);
        GameManager second = GameManager.AsGM!;
        Assert.False(second.isFreshInstall || second.gameSettings.quickPlayEnabled);
        Assert.Equal(new DateTime(2026, 3, 2, 10, 0, 0), second.gameLastRanDateTime, TimeSpan.FromSeconds(1));
        Assert.Equal(1, second.realDaysPlayedSinceLastUpdate);
        Assert.Empty(game.Errors.Concat(next.Errors));
    }
}
