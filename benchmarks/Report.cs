namespace Wendrel.Benchmarks;

/// <summary>The report table, printed line by line as the measurements come in.</summary>
internal sealed class Report
{
    private const int NameWidth = 52;

    public Report() => Console.WriteLine($"{"at 1920 x 1080",-NameWidth} measured  limit");

    public int Misses { get; private set; }

    public void Add(string name, double value, double limit, string unit, string detail = "")
    {
        // A measurement that is not a number is a miss too.
        bool holds = value <= limit;
        if (!holds)
            Misses++;
        Console.WriteLine($"{name,-NameWidth} {value,8:0.##} {limit,6} {unit,-14} {(holds ? "" : "MISS"),-4}  {detail}".TrimEnd());
    }

    /// <summary>Adds a steady-state frame, measured by the processor time of all threads.</summary>
    public void AddSteady(string name, double milliseconds, double bare, double limit) =>
        Add(name, milliseconds / bare, limit, "x bare draw", $"{milliseconds:0.0} ms of processor time, bare {bare:0.0}");

    /// <summary>Adds a single long frame, measured by wall time.</summary>
    public void AddLongest(string name, Frame frame, double bare, string where = "") => Add(
        $"longest frame: {name}", frame.Wall / bare, limit: 5, "x bare draw",
        $"{frame.Wall:0} ms, main thread {frame.MainThread:0}  {where}");
}
