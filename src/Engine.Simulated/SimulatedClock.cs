namespace Felt;

/// <summary>A clock that a test moves by hand; its zone is the universal one.</summary>
public sealed class SimulatedClock(DateTime start) : IClock
{
    public double Seconds { get; private set; }

    public DateTime UtcNow => start.AddSeconds(Seconds) + Skew;

    public DateTime Now => DateTime.SpecifyKind(UtcNow, DateTimeKind.Local);

    /// <summary>What the person changed the machine's clock by.</summary>
    public TimeSpan Skew { get; set; }

    public void Advance(double seconds) => Seconds += seconds;

    public void Sleep(double seconds) => Advance(seconds);
}
