/*
 * Collects one Result per measurement and prints them as a table: first the start of the program
 * given as argument, then the engine alone, then the running game. Cards.Measure and the disposal
 * of RunningGame each reset the engine, so the stages must follow one another and not overlap. A
 * value over its limit is marked in the table but does not change the exit code.
 */
using System.Globalization;
using Wendrel.Benchmarks;

// Prints how the program stands against its budgets. Run it with ./bench, which builds what it measures.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Felt.Engine.Reset();
string program = args is [var path, ..] ? path : throw new ArgumentException("Say which program to start: out/play/Wendrel");
var results = new List<Result> { new("process start to first picture", StartUp.Measure(program), 400, "ms") };
var (cards, garbage) = Cards.Measure();
results.Add(new("cloth and 52 cards, one frame", cards, 4, "ms"));
results.Add(new("bytes made per frame, moving a card", garbage, 0, "bytes"));
// The order matters: PlayShows first ends the game as lost, so the measurements at the table come
// before it.
using (var game = new RunningGame())
{
    results.Add(new("table, one frame drawn anew", game.FrameTime(), 10, "ms"));
    results.Add(new("memory at the table", RunningGame.Memory(), 300, "MB"));
    results.Add(new("bytes made per frame, idle table", game.Garbage(static () => { }), 0, "bytes"));
    results.Add(new("bytes made per frame, dragging", game.Garbage(game.DragCard), 0, "bytes"));
    // The shows run while MaxBy goes through them. It throws if there are none.
    var (slowest, longest) = game.PlayShows().MaxBy(static show => show.Time);
    results.Add(new($"slowest card show ({slowest}), one frame", longest, 16, "ms"));
    foreach (var (screen, time) in game.OpenScreens())
        results.Add(new($"first frame of {screen}", time, 50, "ms"));
    results.Add(new("memory after every screen", RunningGame.Memory(), 400, "MB"));
}
int width = results.Max(static r => r.Name.Length);
Console.WriteLine($"\n{"".PadRight(width)}  measured   limit");
foreach (Result result in results)
    Console.WriteLine($"{result.Name.PadRight(width)} {result.Value,9:0.#} {result.Limit,7} {result.Unit}{(result.Value > result.Limit ? "  too much" : "")}");

/// <summary>
/// A value equal to Limit still passes, so with a limit of 0 a single byte per frame is too much.
/// </summary>
internal sealed record Result(string Name, double Value, double Limit, string Unit);
