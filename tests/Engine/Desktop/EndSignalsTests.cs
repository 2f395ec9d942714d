/*
 * Checks which second signal may end the process after a first one has asked it to close.
 */
using System.Runtime.InteropServices;
using static System.Runtime.InteropServices.PosixSignal;

namespace Wendrel.Tests;

public class EndSignalsTests
{
    /// <summary>
    /// In these cases only the same signal, sent again after a clear pause, insists: 0.2 seconds
    /// are enough, 0.003 are not.
    /// </summary>
    [Theory]
    [InlineData(SIGTERM, 0, SIGHUP, false)]
    [InlineData(SIGHUP, 0.003, SIGHUP, false)]
    [InlineData(SIGTERM, 1, SIGINT, false)]
    [InlineData(SIGINT, 0.2, SIGINT, true)]
    [InlineData(SIGTERM, 6, SIGTERM, true)]
    public void Only_who_insists_ends_the_process_before_it_has_saved(PosixSignal first, double seconds, PosixSignal second, bool endsIt)
    {
        var clock = new SimulatedClock(DateTime.UtcNow);
        bool isAsked = false;
        using var signals = new EndSignals(clock, () => isAsked = true);
        PosixSignalContext one = new(first), two = new(second);
        signals.Take(one);
        // Cancel keeps the runtime from ending the process on the signal, which leaves time to
        // save.
        Assert.True(isAsked && one.Cancel);
        clock.Sleep(seconds);
        signals.Take(two);
        Assert.Equal(endsIt, !two.Cancel);
    }
}
