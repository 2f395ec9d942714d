using KRT.Common;
using KRT.Timer;
using States = KRT.Timer.KRTTimerBase.States;

namespace Wendrel.Tests;

public sealed class TimerTests : IDisposable
{
    private readonly KRTTimerManager _manager;
    private readonly List<float> _calls = [];

    public TimerTests()
    {
        Felt.Engine.Reset();
        _manager = new SceneObject("timers").Add<KRTTimerManager>();
    }

    public void Dispose() => Felt.Engine.Reset();

    [Fact]
    public void Each_kind_completes_in_its_own_way()
    {
        KRTTimerBase countdown = _manager.StartCountdownTimer(0.5f, Called);
        KRTTimerBase countup = _manager.StartCountupTimer(2, Called);
        Step(0.3f);
        Assert.Equal(0.2f, countdown.time, 1e-5f);
        Step(1.5f);
        Assert.Equal((0f, States.Stop), (countdown.time, countdown.currentState));
        Step(1.5f);
        Assert.Equal((2f, States.Stop), (countup.time, countup.currentState));
        Assert.Equal([0, 2], _calls);

        KRTIntervalTimer interval = _manager.StartIntervalTimer(1, Called);
        _manager.StartFrameTimer(3, Called);
        Step(3.5f);
        Assert.Equal(4, interval.nextIntervalTime);
        Assert.Equal([0, 2, 3.5f, 3.5f, 3.5f], _calls);
        interval.Stop();
        Step(9);
        Assert.Equal(5, _calls.Count);
        Step(9);
        Assert.Equal(6, _calls.Count);
    }

    [Fact]
    public void A_timer_waits_while_paused_and_never_joins_when_stopped()
    {
        KRTTimerBase paused = _manager.StartCountdownTimer(1, Called), stopped = _manager.StartCountdownTimer(1, Called);
        paused.Pause();
        stopped.Stop();
        Step(5, 5);
        Assert.Equal((1f, 0), (paused.time, _calls.Count));
        paused.Start();
        Step(5);
        Assert.Single(_calls);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_finished_timer_runs_again_whenever_it_is_restarted(int stepsBetween)
    {
        KRTTimerBase timer = _manager.StartCountdownTimer(1, Called);
        Step(1);
        for (int i = 0; i < stepsBetween; i++)
            Step(1);
        timer.SetTime(1);
        timer.SetTimerState(States.NotStarted);
        timer.Start();
        Step(0.5f, 0.5f);
        Assert.Equal(2, _calls.Count);
    }

    [Fact]
    public void A_failing_callback_costs_the_others_nothing()
    {
        _manager.StartCountdownTimer(1, _ => throw new InvalidOperationException("broken"));
        _manager.StartCountdownTimer(1, Called);
        Step(1);
        Assert.Single(_calls);
    }

    private void Called(KRTTimerBase timer) => _calls.Add(timer.time);

    private void Step(params ReadOnlySpan<float> deltas)
    {
        foreach (float delta in deltas)
            _manager.DoUpdate(new KRTTimeVals(0.2f, delta));
    }
}
