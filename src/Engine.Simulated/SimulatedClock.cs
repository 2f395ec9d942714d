namespace Felt;

/// <summary>A simulated clock that tests advance manually. Its local time is UTC.</summary>
public sealed class SimulatedClock(DateTime start) : IClock
{
    public double Seconds { get; private set; }

    public DateTime UtcNow => start.AddSeconds(Seconds) + Skew;

    public DateTime Now => DateTime.SpecifyKind(UtcNow, DateTimeKind.Local);

    /// <summary>The amount by which the user has changed the system clock.</summary>
    public TimeSpan Skew { get; set; }

    public void Advance(double seconds) => Seconds += seconds;

    public void Sleep(double seconds) => Advance(seconds);
}
