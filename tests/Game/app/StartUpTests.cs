using KRT.Loading;

namespace Wendrel.Tests.App;

public class StartUpTests
{
    [Fact]
    public void The_splashes_lead_to_a_running_game_and_last_no_longer_than_they_must()
    {
        using var game = GameTest.Start();
        game.Run(0.5f);
        Assert.True(GameTest.Sees("Velquist_velquistLogo"));
        Assert.Null(GameManager.AsGM);
        game.RunUntil(static () => GameTest.Sees("Velquist_brackenloftLogo"), 1.7);
        game.RunUntil(static () => KRTLoadingScreenController.isLoadingScreenVisible, 2.3);
        Assert.True(GameTest.Sees("loadingAnimation"));
        game.RunUntil(static () => !KRTLoadingScreenController.isCoveringGame, 1.5);
        Assert.True(GameManager.AsGM!.isInitialized);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("Velquist_velquistLogo", 2.2)]
    [InlineData("Velquist_brackenloftLogo", 0.15)]
    public void A_click_spares_the_second_splash(string splash, double secondsLeft)
    {
        using var game = GameTest.Start();
        game.RunUntil(() => GameTest.Sees(splash), 3);
        game.ClickAt(new Vector2(100, 100));
        game.RunUntil(static () => KRTLoadingScreenController.isLoadingScreenVisible, secondsLeft);
    }

    [Fact]
    public void The_game_gets_ready_and_leaves_its_settings_behind()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        GameManager first = RunUntilReady(game);
        Assert.True(first.isFreshInstall);
        first.gameSettings.quickPlayEnabled = false;
        game.Close();

        using var next = GameTest.Start("--now 2026-03-04T10:00", game);
        GameManager second = RunUntilReady(next);
        Assert.False(second.isFreshInstall || second.gameSettings.quickPlayEnabled);
        Assert.Equal(new DateTime(2026, 3, 2, 10, 0, 0), second.gameLastRanDateTime, TimeSpan.FromSeconds(10));
        Assert.Equal(1, second.realDaysPlayedSinceLastUpdate);
        Assert.Empty(game.Errors.Concat(next.Errors));
    }

    private static GameManager RunUntilReady(GameTest game)
    {
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        return GameManager.AsGM!;
    }
}
