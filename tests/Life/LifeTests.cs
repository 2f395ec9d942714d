/*
 * Plays long stretches of calendar time against the game. One test lets a simulated player come
 * and go by a seed, and the checks happen inside that player. The other leaves a single window
 * open for 42 days and compares every message it shows with a fixed list, in which text, date and
 * order all count.
 */
using KRT.Common;
using KRT.UI;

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

    [Fact]
    public void A_window_that_is_never_closed_tells_what_the_days_bring()
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Machine.FramesPerSecond = 10;
        List<string> told = [];
        for (int day = 0; day < 42; day++)
        {
            // The clock jumps a whole day at once, and one step lets the game meet the new date
            // before the next deal.
            game.Machine.Clock.Skew += TimeSpan.FromDays(1);
            game.Step();
            GameLogic.gameInstance.DealNewRandomGame();
            game.Run(1);
            Note("titleText");
            // The title is read while its view is still open, and the button's message only once
            // all views are gone.
            KRTUIManager.instance.DismissAllViewsImmediately();
            game.Run(1);
            Note("buttonMessageContainer");
            // A reminder would come now. They are for players who stay away.
            game.Run(4);
            Note("toastLabel");
        }
        Assert.Equal(
        [
            "03-05 Click to move",
            "03-12 A journey is coming up", "03-13 Pack your bags", "03-13 New journey: Lake Country", "03-15 Lake Country ends today",
            "03-20 A new theme",
            "03-26 A journey is coming up", "03-27 Pack your bags", "03-27 New journey: Caravan Road",
            "03-28 Win to reach the next stop", "03-29 Caravan Road ends today",
            "04-09 A journey is coming up", "04-10 Pack your bags", "04-10 New journey: Coral Islands",
            "04-11 Win to reach the next stop", "04-12 Coral Islands ends today",
        ], told);

        // Days without a visible text leave no entry, so the list above also says on which days
        // nothing is shown.
        void Note(string name)
        {
            if (GameTest.Sees(name))
                told.Add($"{KRTDateTime.Today:MM-dd} {GameTest.Text(name)}");
        }
    }
}
