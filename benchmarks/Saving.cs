using KRT.Common;
using static Wendrel.Benchmarks.RunningGame;

namespace Wendrel.Benchmarks;

/// <summary>Measures the save of a player who has won the daily challenge for ten years.</summary>
internal static class Saving
{
    private const int Days = 3650, Saves = 9;

    // Half of the 50 ms that the quickest such save once took, on a machine with a bare draw of 9.5 ms.
    private const double Limit = 2.6;

    public static void Measure(RunningGame game, Report report)
    {
        Tour.FillCalendar(Days);
        double bare = game.MeasureBareDraw();
        var frames = new List<Frame>();
        for (int i = 0; i < Saves; i++)
        {
            game.Deal();
            // Changes the archive as a daily challenge does: an unchanged one would be cheaper to save.
            Tour.WinDay(daysAgo: 0, score: 5000 + i);
            string before = LastFile;
            frames.Add(game.Step(static () =>
            {
                GameManager.AsGM!.SavePreferences(ignoreMinTimeBetweenSavesRule: true);
                Engine.SkipDraw();
            }));
            Require(LastFile != before, "a save that is written");
        }
        int size = Files.Read(LastFile).Length;
        Require(size > 1_000_000, "a save with ten years in it");
        double wall = frames.Select(static f => f.Wall).Median(), mainThread = frames.Select(static f => f.MainThread).Median();
        report.Add(
            "a ten-year player's save", wall / bare, Limit, "x bare draw",
            $"{wall:0} ms, main thread {mainThread:0}, {size >> 10} KiB");

        game.Skip(10);
        report.Add("saves a deal", CountSavesOfDeal(game), limit: 1, "");
    }

    private static string LastFile => Path.GetFileName(KRTFileSaveLoad.GetLastFileSavedPath()!);

    // Saves alternate between two files.
    private static int CountSavesOfDeal(RunningGame game)
    {
        int saves = 0;
        for (int frame = 0; frame < 10 * FramesPerSecond; frame++)
        {
            string before = LastFile;
            game.Step(frame == 0 ? Logic.DealNewWinningGame : Engine.SkipDraw);
            if (LastFile != before)
                saves++;
        }
        Require(saves > 0, "a deal that is saved");
        return saves;
    }
}
