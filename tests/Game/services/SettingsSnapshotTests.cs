
/*
 * Plays two sessions two days apart on the same saved state to check what the settings summary
 * holds and when a new one is made.
 */
namespace Wendrel.Tests;

public class SettingsSnapshotTests
{
    [Fact]
    public void Settings_are_summed_up_at_most_once_a_day()
    {
        using GameTest first = GameTest.Start("--now 2026-03-02T10:00");
        first.Run(20);
        WendrelAnalytics analytics = WendrelAnalytics.gameInstance!;
        Assert.Equal("1", analytics.settingsTD!["setting_draw"]);
        Assert.Equal("Many", analytics.settingsTD["setting_animAndSounds"]);
        Assert.Equal("50", analytics.settingsTD["setting_winningDealsPercentage"]);
        Assert.DoesNotContain("setting_notifications", analytics.settingsTD.Keys);
        DateTime installed = analytics.lastTimeSettingsSent;
        first.Close();

        using GameTest later = GameTest.Start("--now 2026-03-04T10:00", first);
        // Five seconds into the later session the old time must still stand, though two days have
        // passed. Days drops fractions, so the new summary may not come earlier in its session
        // than the first did.
        later.Run(5);
        Assert.Equal(installed, WendrelAnalytics.gameInstance!.lastTimeSettingsSent);
        later.Run(15);
        Assert.Equal(2, (WendrelAnalytics.gameInstance.lastTimeSettingsSent - installed).Days);
    }
}
