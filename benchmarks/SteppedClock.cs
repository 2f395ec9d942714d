using System.Diagnostics;

namespace Wendrel.Benchmarks;

/// <summary>
/// A clock that is stepped manually, so that every machine measures the same moments of the game. It runs in real time only during <see
/// cref="RunningGame.Rest"/>.
/// </summary>
internal sealed class SteppedClock : IClock
{
    private static readonly DateTime s_start = new(2026, 3, 12, 10, 0, 0, DateTimeKind.Utc);

    private readonly Stopwatch _running = new();
    private double _stepped;

    public double Seconds => _stepped + _running.Elapsed.TotalSeconds;

    public DateTime UtcNow => s_start.AddSeconds(Seconds);

    public DateTime Now => DateTime.SpecifyKind(UtcNow, DateTimeKind.Local);

    public void Advance(double seconds) => _stepped += seconds;

    public void Start() => _running.Start();

    public void Stop() => _running.Stop();

    public void Sleep(double seconds) => Thread.Sleep((int)Math.Ceiling(seconds * 1000));
}
