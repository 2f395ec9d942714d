using System.Runtime.InteropServices;

namespace Felt;

/// <summary>Turns the signals that would end the process into a request to save and end, unless their sender insists.</summary>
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

    /// <summary>Runs on any thread, also on two at once.</summary>
    public void Take(PosixSignalContext context)
    {
        lock (_lock)
        {
            // The end of a session sends SIGTERM and SIGHUP back to back, a closed terminal SIGHUP twice: neither is impatience.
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
