/*
 * Starts the game with links that carry a value and a hash, and checks which values are given
 * back. The hash is the MD5 of the value's text followed by a salt constant, with a different
 * constant for the score, the level and the packs. Results are read once the game manager says it
 * is initialised.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class LaunchLinkTests
{
    [Fact]
    public void A_link_gives_the_Vegas_score_back_only_at_the_start()
    {
        string hash = KRTUtil.CalcMD5("250" + GameManager.VEGAS_RESTORE_MD5_SALT);
        using var game = GameTest.Start($"--link wendrel://parameters?vcsrst=250&vcsrsth={hash}");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(250, GameLogic.gameInstance.vegasCumulativeScore);
        // The hash was made for 250, so 900 does not match it and counts as 0.
        Assert.Equal(0, GameManager.GetVegasScoreFromLaunchUrlParams("900", hash));
        Assert.Equal(0, GameManager.GetVegasScoreFromLaunchUrlParams("nonsense", "x"));

        // This hash does fit its value, so only the late arrival can keep the score at 250.
        string laterHash = KRTUtil.CalcMD5("900" + GameManager.VEGAS_RESTORE_MD5_SALT);
        GameManager.AsGM!.LaunchUrl($"wendrel://parameters?vcsrst=900&vcsrsth={laterHash}");
        game.Step();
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

    [Fact]
    public void A_link_that_a_second_start_hands_over_during_the_splash_is_kept()
    {
        string hash = KRTUtil.CalcMD5("12" + KRTProgressionManager.RESTORE_MD5_SALT);
        using var game = GameTest.Start();
        game.Run(0.5);
        // Here the link comes as a window event while the game is still starting, and it has to
        // wait until there is a player to receive it.
        game.Machine.Window.Send(new WindowEvent(WindowEventKind.Linked, Text: $"wendrel://launch?prgrst=12&prgrsth={hash}"));
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(12u, KRTProgressionManager.instance.GetPlayerLevel());
    }

    [Theory]
    [InlineData("2", "2", 2, null)]
    [InlineData("2", "1", 0, "Pack restore hash code does not match")]
    [InlineData("99", "99", 0, "Number of packs to restore is out of range")]
    public void A_link_gives_packs_of_winning_animations_back(string packs, string signed, int restored, string? error)
    {
        // The hash covers the signed number, not the one in the link. The second row therefore
        // fails on the hash, while the third is signed correctly and fails on the range alone.
        string hash = KRTUtil.CalcMD5(signed + KRTGameLogic.PACK_RESTORE_SALT);
        using var game = GameTest.Start($"--link wendrel://launch?lrst={packs}&lrsth={hash}");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(restored, GameLogic.gameInstance.winningAnimations!.GetCurrentWinningAnimationPackIndex());
        if (error is not null)
            game.ExpectError(error);
    }
}
