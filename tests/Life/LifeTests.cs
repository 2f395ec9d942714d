namespace Wendrel.Tests;

/// <summary>Where features meet, and where a person leaves in the middle, nothing earned is lost and nothing gets stuck.</summary>
public class LifeTests
{
    [Fact]
    public void A_player_keeps_all_that_was_earned_over_months() => Seeds.Play(runs: 1, longRuns: 50, static seed =>
    {
        using var player = new SimulatedPlayer(seed);
        player.Live(visits: Seeds.IsLongRun ? 20 : 12);
    });
}
