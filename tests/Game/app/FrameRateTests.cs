/*
 * Checks the target frame rate, first on a limiter fed with made-up time, then in a whole game.
 * The rate is static state, so the engine is reset before and after each test.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class FrameRateTests : IDisposable
{
    public FrameRateTests() => Felt.Engine.Reset();

    public void Dispose() => Felt.Engine.Reset();

    [Fact]
    public void An_idle_game_slows_down_in_steps_and_wakes_at_once()
    {
        var limiter = new KRTFrameRateLimiter([new(0, 60), new(0, 20), new(45, 10)]);
        // Counted from this reset, the rate is 60 at about 0.9 seconds, 20 at 1.2 and still at
        // 45.2, and 10 at 47.2.
        limiter.ResetTimer(1);
        Assert.Equal(60, After(0.9f));
        Assert.Equal(20, After(0.3f));
        Assert.Equal(20, After(44));
        Assert.Equal(10, After(2));
        limiter.ResetTimer(1);
        Assert.Equal(60, Time.TargetRate);

        bool busy = true;
        limiter.AddFrameRateLimiterBlocker(IsBusy);
        limiter.AddFrameRateLimiterBlocker(IsBusy);
        Assert.Equal(60, After(100));
        busy = false;
        // A blocker holds the idle time at its start: after 100 blocked seconds the rate falls to
        // 20, not straight to 10.
        Assert.Equal(20, After(1.1f));

        int After(float seconds)
        {
            for (; seconds > 0; seconds -= 0.1f)
                limiter.DoUpdate(new KRTTimeVals(0.1f, 0.1f));
            return Time.TargetRate;
        }

        bool IsBusy() => busy;
    }

    [Fact]
    public void Motion_keeps_the_full_rate()
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.RunUntil(static () => Time.TargetRate < 60, 20);
        // The tween changes nothing visible; that it runs is enough to bring back 60.
        new KRT.Animations.KRTGenericTweener(static (float _) => { }, 0.5f).Start();
        game.Step(2);
        Assert.Equal(60, Time.TargetRate);
        game.RunUntil(static () => Time.TargetRate < 60, 1);
    }

    [Fact]
    public void A_table_at_rest_is_not_drawn_again()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // A minute is long enough to reach the slowest step.
        game.Run(60);
        int frames = game.Machine.Renderer.Frames;
        game.Step(50);
        Assert.Equal((10, frames), (Time.TargetRate, game.Machine.Renderer.Frames));
    }
}
