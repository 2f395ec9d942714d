using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// Turns end signals (SIGTERM, SIGINT, SIGHUP) into a request to save and quit. A second SIGINT, or any signal that comes seconds after the
/// first, ends the process at once.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private const double SecondsToSave = 5;

    private readonly Lock _lock = new();
    private readonly IClock _clock;
    private readonly Action _askToEnd;
    private PosixSignalRegistration[] _registrations = [];
    private double? _firstAt;
    private bool _wasInterrupted;

    public EndSignals(IClock clock, Action askToEnd) => (_clock, _askToEnd) = (clock, askToEnd);

    public void Listen()
    {
        PosixSignal[] signals = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];
        _registrations = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, Take));
    }

    /// <summary>May run on any thread, also concurrently.</summary>
    public void Take(PosixSignalContext context)
    {
        lock (_lock)
        {
            // Logging off sends SIGTERM and SIGHUP back to back, and closing a terminal SIGHUP twice: neither may cut the save short.
            _firstAt ??= _clock.Seconds;
            bool isInterrupt = context.Signal == PosixSignal.SIGINT;
            bool insists = (isInterrupt && _wasInterrupted) || _clock.Seconds - _firstAt >= SecondsToSave;
            _wasInterrupted |= isInterrupt;
            context.Cancel = !insists;
        }
        _askToEnd();
    }

    public void Dispose()
    {
        foreach (PosixSignalRegistration registration in _registrations)
            registration.Dispose();
    }
}
