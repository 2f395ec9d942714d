using KRT.Common;
using static Wendrel.Benchmarks.RunningGame;

namespace Wendrel.Benchmarks;

/// <summary>The save of a player who has won the daily deal for ten years.</summary>
internal static class Saving
{
    private const int Days = 3650, Saves = 9;

    public static void Measure(RunningGame game, Report report)
    {
        Tour.FillCalendar(Days);
        double bare = game.MeasureBareDraw();
        var frames = new List<Frame>();
        for (int i = 0; i < Saves; i++)
        {
            game.Deal();
            frames.Add(game.Step(static () =>
            {
                GameManager.AsGM!.SavePreferences(ignoreMinTimeBetweenSavesRule: true);
                Engine.HoldPicture();
            }));
        }
        int size = Files.Read(LastFile).Length;
        Require(size > 1_000_000, "a save with ten years in it");
        double wall = frames.Select(static f => f.Wall).Median(), mainThread = frames.Select(static f => f.MainThread).Median();
        report.Add(
            "a ten-year player's save", wall / bare, limit: 4.5, "x bare draw",
            $"{wall:0} ms, main thread {mainThread:0}, {size >> 10} KiB");

        game.Skip(10);
        report.Add("saves a deal", CountSavesOfDeal(game), limit: 1, "");
    }

    private static string LastFile => Path.GetFileName(KRTFileSaveLoad.GetLastFileSavedPath()!);

    // Saves take turns between two files.
    private static int CountSavesOfDeal(RunningGame game)
    {
        int saves = 0;
        for (int frame = 0; frame < 10 * FramesPerSecond; frame++)
        {
            string before = LastFile;
            game.Step(frame == 0 ? Logic.DealNewWinningGame : Engine.HoldPicture);
            if (LastFile != before)
                saves++;
        }
        Require(saves > 0, "a deal that is saved");
        return saves;
    }
}
