/*
 * Opens one screen after another over the same table, leaves each with Escape and checks that the
 * game comes to rest again. Rest means a low target frame rate and no picture drawn for a while.
 * As one game serves for the whole list, a screen that leaves something running fails at its own
 * entry, and the message names it.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public sealed class RestTests
{
    [Fact]
    public void The_table_rests_again_after_a_visit_to_any_screen()
    {
        using GameTest game = GameFixture.StartAtTable("");
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        (string Name, Action Open)[] screens =
        [
            ("play menu", () => ui.ShowPlayMenu()),
            ("settings", ui.ShowSettingsMenu),
            ("statistics", ui.ShowStatisticsMenu),
            ("scoring", ui.ShowScoringOptionMenu),
            ("leaderboard", ui.OnLocalLeaderboardButtonPressed),
            ("theme sets", () => ui.CreateAndShowPremiumThemeSelector()),
            ("avatars", () => ui.ShowAvatarSelectorView(static _ => { }, null)),
            ("preview", () => ui.ShowCustomizePreviewer(KRTCustomizePreviewController.PreviewType.CardBack, 1, 1, 2)),
            ("calendar", () => ui.ShowDailyChallengesUI()),
            ("trophy room", () => ui.ShowTrophyRoom(KRTDailyChallengesManager.instance.archives)),
            ("calendar help", () => ui.ShowDailyChallengeFTUE()),
            ("how to play", () => ui.ShowTutorialView(0)),
            ("goals", () => ui.ShowGoalsUI()),
            ("card shows", () => ui.ShowAnimationCollectionMenu()),
            ("level-up", () => ui.ShowLevelUpDialog(2, null, null)),
        ];
        foreach ((string name, Action open) in screens)
        {
            open();
            game.Run(1);
            Assert.True(ui.GetTopmostUI() is not null, $"{name} did not open");
            // One press closes one layer, and some screens open with another on top, as the
            // calendar does with its help. Four presses are the limit, so a view that ignores
            // Escape cannot hang the test.
            for (int presses = 0; presses < 4 && ui.GetTopmostUI() is not null; presses++)
            {
                game.Press(Key.Escape);
                game.Run(1);
            }
            Assert.True(ComesToRest(game), $"After {name} the rate stays at {Time.TargetRate}, or pictures are drawn");
        }
    }

    // Hints come and go by themselves, so one quiet stretch is looked for; it is longer than the pause of a flash.
    private static bool ComesToRest(GameTest game)
    {
        // Fifteen stretches of 1.5 seconds give the table up to 22.5 seconds of game time to
        // become quiet.
        for (int tries = 0; tries < 15; tries++)
        {
            int before = game.Machine.Renderer.Frames;
            game.Run(1.5);
            // Both signs are needed: the rate is read just at the end of the stretch, while the
            // frame count covers all of it.
            if (Time.TargetRate <= 20 && game.Machine.Renderer.Frames == before)
                return true;
        }
        return false;
    }
}
