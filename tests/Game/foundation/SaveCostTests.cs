/*
 * Measures how much memory a save allocates when years of daily results exist, and checks that
 * they survive a restart. Started brings up a game and waits until its manager is ready, Win
 * stores the result of one day, and Save writes at once. The killed game is then handed to a
 * second one, which reads what the first had saved.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class SaveCostTests
{
    [Fact]
    public void Ten_years_of_daily_challenges_are_saved_with_little_garbage_and_come_back()
    {
        using GameTest game = Started(earlier: null);
        for (int day = 3650; day > 0; day--)
            Win(daysAgo: day, score: day);
        // Full saves come before the measurement, so that it covers the change of a single day.
        Save();
        Save();

        // In the middle of what the last save has enciphered already.
        Win(daysAgo: 2000, score: 9000);
        // Counts what this thread has allocated so far, so work on other threads is not measured.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Save();
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        // The simulated disk copies both files.
        Assert.InRange(garbage, 0, 3L * game.Files.Read(KRTFileSaveLoad.FILENAME_A).Length);
        game.Kill();

        using GameTest next = Started(game);
        Assert.InRange(KRTDailyChallengesManager.instance.archives.totalChallengesCompleted, 3650, 3651);
        var store = (KRTPlayerPrefs)KRTStorageManager.instance.GetStorageReader("");
        // The scores before ran from 1 to 3650, so a single 9000 proves that the late change was
        // saved and replaced the old score.
        Assert.Single(store.GetDictionary(), static entry => entry.Key.EndsWith("SCORE", StringComparison.Ordinal) && entry.Value is 9000);
    }

    private static void Win(int daysAgo, int score) => KRTDailyChallengesManager.instance.archives.SetDataForDay(
        KRTDateTime.Today.AddDays(-daysAgo), KRTDailyChallengeStatus.CompletedLate, score, time: 200, moves: 100);

    private static void Save() =>
        GameManager.AsGM!.SaveNow();

    private static GameTest Started(EngineTest? earlier)
    {
        GameTest game = GameTest.Start(earlier: earlier);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        return game;
    }
}
