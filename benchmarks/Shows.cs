using KRT.Common;
using static Wendrel.Benchmarks.RunningGame;

namespace Wendrel.Benchmarks;

/// <summary>Plays and measures every winning animation (card show, to the player) from start to end.</summary>
internal static class Shows
{
    private const int LongestSeconds = 20, FramesPerPair = 40;

    private sealed record Played(string Name, Frame Start, double Processor, double Bare, double Garbage);

    public static void Measure(RunningGame game, Report report)
    {
        List<Played> shows = [.. Logic.winningAnimationsList!.winningAnimationObjects.Select(entry => Play(game, entry))];
        foreach (Played heavy in shows.OrderByDescending(static s => s.Processor / s.Bare).Take(3))
            report.AddSteady($"a frame of a heavy card show: {heavy.Name}", heavy.Processor, heavy.Bare, limit: 3);
        Played slowest = shows.MaxBy(static s => s.Start.Wall)!, dirtiest = shows.MaxBy(static s => s.Garbage)!;
        report.AddLongest("start of a card show", slowest.Start, slowest.Bare, slowest.Name);
        string makers = string.Join(", ", shows.Where(static s => s.Garbage > 0).Select(static s => s.Name));
        report.Add($"garbage a frame: {shows.Count} card shows", dirtiest.Garbage, limit: 0, "bytes", makers);
        game.Deal();
    }

    private static Played Play(RunningGame game, KRTWinningAnimationObject entry)
    {
        // The baseline is measured for each animation: together they take minutes, in which the machine's load changes.
        double bare = game.MeasureBareDraw();
        PutCardsOnFoundations();
        game.Step();
        WendrelPlayfield table = Logic.playfield;
        KRTDeck deck = Logic.deck!;
        var queue = new KRTWinningSequenceQueue();
        KRTWinningAnimationBase show = null!;
        bool ended = false;
        Frame start = game.Step(() =>
        {
            Rect area = table.GetWinningRect(), window = table.GetCameraRect(), card = table.GetCurrentCardRect();
            show = entry.GetWinningAnimation(deck, area, window, card);
            show.Initialize(table.foundations, deck, area, window, card);
            queue.Enqueue([show]);
            queue.BeginSequences(() => ended = true, null, null);
        });

        // Drawing every frame of every animation would take an hour. Frames are drawn in pairs, and only the second counts: the first also
        // pays for the trails of all skipped frames.
        var frames = new List<Frame>();
        var step = new KRTTimeVals(1f / FramesPerSecond, 1f / FramesPerSecond);
        while (!ended && frames.Count < LongestSeconds * FramesPerSecond)
        {
            Engine.World.SkipsDraw = frames.Count % FramesPerPair >= 2;
            frames.Add(game.Step(() => queue.DoUpdate(step)));
        }
        Engine.World.SkipsDraw = false;
        if (!ended)
            show.CancelSequence(performCallback: false, immediate: true);
        RequireFreeTable();
        double[] drawn = [.. frames.Where(static (f, i) => f.IsDrawn && i % FramesPerPair == 1).Select(static f => f.Processor)];
        Require(drawn.Length >= 2, $"pictures of the card show {entry.name}");
        // The upper quartile stands for the busiest part of the animation.
        return new Played(entry.name, Longer(start, frames[0]), drawn.Quantile(0.75), bare, Frames.Garbage(frames));
    }

    private static void PutCardsOnFoundations()
    {
        Logic.HandleDataForGameLost();
        WendrelPlayfield table = Logic.playfield;
        table.ClearAllStacks();
        foreach (KRTCard card in Logic.deck!.myCards)
            table.foundations![(int)card.suit - 1].AddAlways(card);
        table.PositionAllCards();
    }
}
