/*
 * Checks how an event's status and countdown follow the clock. A machine is started at a given
 * time, and the small Event class makes the abstract event data usable without adding behaviour.
 */
using System.Text;
using KRT.Common;
using KRT.TimedEvents;

namespace Wendrel.Tests;

/// <summary>Events that last for some days go by the calendar, and only forward.</summary>
public class TimedEventTests
{
    /// <summary>
    /// The event runs from 1 June up to, but not including, 8 June. BeforePlayable covers the day
    /// before, and Elapsed begins two days after the end.
    /// </summary>
    [Theory]
    [InlineData("2026-05-30", KRTTimedEventStatus.NotStarted)]
    [InlineData("2026-05-31", KRTTimedEventStatus.BeforePlayable)]
    [InlineData("2026-06-01", KRTTimedEventStatus.Playable)]
    [InlineData("2026-06-07", KRTTimedEventStatus.Playable)]
    [InlineData("2026-06-08", KRTTimedEventStatus.AfterPlayable)]
    [InlineData("2026-06-09", KRTTimedEventStatus.AfterPlayable)]
    [InlineData("2026-06-10", KRTTimedEventStatus.Elapsed)]
    public void The_status_follows_the_days_but_never_goes_back(string now, KRTTimedEventStatus expected)
    {
        using var machine = EngineTest.Start(static () => { }, $"--now {now}T12:00");
        var data = new Event();
        data.SetTimedEventDefinition(
            new KRTTimedEventDefinition { startDate = new DateTime(2026, 6, 1), endDate = new DateTime(2026, 6, 8) });
        data.SetTimedEventStatus();
        Assert.Equal(expected, data.currentEventStatus);
        // Except in the last case, the clock still asks for an earlier status here, and the next
        // call must not return to it.
        data.SetTimedEventStatus((int)KRTTimedEventStatus.Elapsed);
        data.SetTimedEventStatus();
        Assert.Equal(KRTTimedEventStatus.Elapsed, data.currentEventStatus);
        Assert.Equal(TimeSpan.Zero, data.GetCountdownTimeSpan(KRTDateTime.Now).spanBetweenTimes);
    }

    /// <summary>
    /// Exactly one day is still shown as a clock. One second more is rounded up to 2 days, and time
    /// below zero is shown as zero.
    /// </summary>
    [Theory]
    [InlineData(86400, "24:00:00")]
    [InlineData(86401, "2 days")]
    [InlineData(-5, "00:00:00")]
    public void A_day_is_counted_as_a_clock_and_more_in_days(double seconds, string expected)
    {
        using GameTest game = GameTest.Start();
        // The old content must be replaced, not added to.
        var text = new StringBuilder("old");
        KRTTimedEventLibraryManager.SetTimeLeftText("Left: ", text, seconds);
        Assert.Equal("Left: " + expected, text.ToString());
    }

    private sealed class Event : KRTTimedEventData<KRTTimedEventDefinition>
    {
        public override void HandleAdParamsReady() { }
    }
}
