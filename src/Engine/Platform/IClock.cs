namespace Felt;

public interface IClock
{
    /// <summary>Seconds that only ever grow.</summary>
    double Seconds { get; }

    DateTime UtcNow { get; }

    void Sleep(double seconds);

    /// <summary>The same moment as the person's own clock shows it.</summary>
    DateTime Now { get; }
}
