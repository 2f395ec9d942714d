namespace Felt;

public interface IClock
{
    /// <summary>Monotonic time in seconds.</summary>
    double Seconds { get; }

    DateTime UtcNow { get; }

    void Sleep(double seconds);

    /// <summary>The user's local time.</summary>
    DateTime Now { get; }
}
