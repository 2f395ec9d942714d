using KRT.Common;

namespace Wendrel.Tests.App;

public class LaunchLinkTests
{
    [Fact]
    public void A_link_gives_the_Vegas_score_back_as_soon_as_the_game_is_ready()
    {
        string hash = KRTUtil.CalcMD5("250" + GameManager.VEGAS_RESTORE_MD5_SALT);
        using var game = GameTest.Start($"--link wendrel://parameters?vcsrst=250&vcsrsth={hash}");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(250, GameLogic.gameInstance!.vegasCumulativeScore);
        GameManager.AsGM!.LaunchUrl($"wendrel://parameters?vcsrst=900&vcsrsth={hash}");
        GameManager.AsGM.LaunchUrl("wendrel://parameters?vcsrst=nonsense&vcsrsth=x");
        Assert.Equal(250, GameLogic.gameInstance.vegasCumulativeScore);
    }

    [Fact]
    public void A_link_gives_the_level_back_as_soon_as_there_is_a_player()
    {
        string hash = KRTUtil.CalcMD5("12" + KRTProgressionManager.RESTORE_MD5_SALT);
        using var game = GameTest.Start($"--link wendrel://launch?prgrst=12&prgrsth={hash}");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(12u, KRTProgressionManager.instance.GetPlayerLevel());
    }
}
