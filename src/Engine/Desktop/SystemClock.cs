using System.Diagnostics;

namespace Felt;

internal sealed class SystemClock : IClock
{
    private readonly long _started = Stopwatch.GetTimestamp();

    public double Seconds => Stopwatch.GetElapsedTime(_started).TotalSeconds;

    public DateTime UtcNow => DateTime.UtcNow;

    public DateTime Now => DateTime.Now;

    public void Sleep(double seconds) => Thread.Sleep(TimeSpan.FromSeconds(seconds));
}
