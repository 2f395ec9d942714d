using KRT.Animations;
using KRT.Common;
using PlayStyle = KRT.Animations.KRTTweenerBase.PlayStyle;
using TweenEasing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace Wendrel.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly KRTTweenManager _manager;
    private readonly Transform _target;

    public TweenTests()
    {
        Felt.Engine.Reset();
        _manager = new SceneObject("tweens").Add<KRTTweenManager>();
        _target = new SceneObject("target").Transform;
    }

    public void Dispose() => Felt.Engine.Reset();

    [Theory]
    [InlineData("Color", 0.5f, 0)]
    [InlineData("Glow", 1, 0.5f)]
    public void A_named_color_tween_moves_only_that_color_of_its_material(string name, float color, float glow)
    {
        var material = new Material();
        new KRTMaterialColorNamedTweener(Color.Black, Color.White, material, name).PerformTween(0.5f, isFinished: false);
        Assert.Equal((color, glow), (material.Color.R, material.Glow.R));
    }

    [Theory]
    [InlineData(TweenEasing.BackIn, -0.064137f, -0.087698f, 0.18259f)]
    [InlineData(TweenEasing.BackOut, 0.81741f, 1.087698f, 1.064137f)]
    [InlineData(TweenEasing.BackInOut, -0.043849f, 0.5f, 1.043849f)]
    [InlineData(TweenEasing.CubeInOut, 0.0625f, 0.5f, 0.9375f)]
    [InlineData(TweenEasing.ElasticIn, -0.005524f, -0.015625f, 0.088388f)]
    [InlineData(TweenEasing.ElasticOut, 0.911612f, 1.015625f, 1.005524f)]
    [InlineData(TweenEasing.ElasticInOut, 0.011969f, 0.5f, 0.988031f)]
    [InlineData(TweenEasing.ExpoIn, 0.005524f, 0.03125f, 0.176777f)]
    [InlineData(TweenEasing.ExpoOut, 0.823223f, 0.96875f, 0.994476f)]
    [InlineData(TweenEasing.ExpoInOut, 0.015625f, 0.5f, 0.984375f)]
    [InlineData(TweenEasing.QuadOut, 0.4375f, 0.75f, 0.9375f)]
    [InlineData(TweenEasing.IOSEaseIn, 0.07612f, 0.292893f, 0.617317f)]
    [InlineData(TweenEasing.SineOut, 0.382683f, 0.707107f, 0.92388f)]
    [InlineData(TweenEasing.SineInOut, 0.146447f, 0.5f, 0.853553f)]
    [InlineData(TweenEasing.QuarticInOut, 0.03125f, 0.5f, 0.96875f)]
    [InlineData((TweenEasing)25, 0.25f, 0.5f, 0.75f)]
    public void Easings_shape_the_way_and_end_at_one(TweenEasing easing, float quarter, float half, float threeQuarters)
    {
        Assert.Equal(quarter, KRTTweenerBase.EaseValue(easing, 0.25f), 1e-5f);
        Assert.Equal(half, KRTTweenerBase.EaseValue(easing, 0.5f), 1e-5f);
        Assert.Equal(threeQuarters, KRTTweenerBase.EaseValue(easing, 0.75f), 1e-5f);
        Assert.Equal(1, KRTTweenerBase.EaseValue(easing, 1), 1e-5f);
    }

    [Fact]
    public void A_tween_shows_its_start_at_once_and_moves_two_steps_later()
    {
        int began = 0, completed = 0, cleaned = 0;
        KRTPositionTweener tween = KRTPositionTweener.GetPooledTween(new Vector3(2, 0, 0), new Vector3(12, 0, 0), _target);
        tween.onTweenBegan += () => began++;
        tween.onTweenCompleted += () => completed++;
        tween.onTweenCleanup += _ => cleaned++;
        tween.Start();
        Assert.Equal(2, _target.LocalPosition.X);
        Assert.True(tween.tweenRunning && _manager.HasTweenersForTarget(_target) && _manager.AreBlockFrameRateTweenersActive());

        Step(0.25f);
        Assert.Equal((2f, 1), (_target.LocalPosition.X, began));
        Step(0.25f);
        Assert.Equal(4.5f, _target.LocalPosition.X, 1e-5f);
        Step(0.25f, 0.25f, 0.25f);
        Assert.Equal((12f, 0), (_target.LocalPosition.X, completed));
        Step(0.25f);
        Assert.Equal((12f, 1, 0), (_target.LocalPosition.X, completed, cleaned));
        Assert.True(_manager.AreBlockFrameRateTweenersActive());
        Step(0.25f);
        Assert.Equal((1, 1), (completed, cleaned));
        Assert.False(_manager.HasTweenersForTarget(_target) || _manager.AreBlockFrameRateTweenersActive());
    }

    [Fact]
    public void The_step_that_ends_a_delay_moves_by_its_remainder()
    {
        int began = 0;
        KRTPositionTweener tween = new(Vector3.Zero, new Vector3(10, 0, 0), _target, argDelay: 0.5f);
        tween.onTweenBegan += () => began++;
        _target.LocalPosition = new Vector3(7, 0, 0);
        tween.Start();
        Step(0.3f, 0.3f);
        Assert.Equal((7f, 0), (_target.LocalPosition.X, began));
        Step(0.3f);
        Assert.Equal(1, _target.LocalPosition.X, 1e-4f);
        Assert.Equal(1, began);
    }

    [Theory]
    [InlineData(PlayStyle.Once, 5, 10, true)]
    [InlineData(PlayStyle.Loop, 5, 2.5f, false)]
    [InlineData(PlayStyle.Loop, 13, 10, true)]
    [InlineData(PlayStyle.PingPong, 6, 5, false)]
    [InlineData(PlayStyle.PingPong, 13, 7.5f, false)]
    [InlineData(PlayStyle.PingPong, 17, 0, true)]
    [InlineData(PlayStyle.PingPongOnce, 6, 5, false)]
    [InlineData(PlayStyle.PingPongOnce, 9, 0, true)]
    public void Play_styles_end_where_they_should(PlayStyle style, int steps, float place, bool completed)
    {
        KRTPositionTweener tween = new(Vector3.Zero, new Vector3(10, 0, 0), _target, argPlayStyle: style) { runtimeLimit = 2.5f };
        tween.Start();
        Step(0);
        for (int i = 0; i < steps; i++)
            Step(0.25f);
        Assert.Equal(place, _target.LocalPosition.X, 1e-4f);
        Assert.Equal(completed, tween.tweenCompleted);
    }

    [Fact]
    public void Removing_tweens_of_a_target_finishes_them_at_once()
    {
        int completed = 0;
        KRTTweenerBase running = KRTScaleTweener.GetPooledTween(Vector3.One, new Vector3(2), _target, argOnComplete: () => completed++);
        running.Start();
        Step(0.1f, 0.1f);
        KRTPositionTweener.GetPooledTween(Vector3.Zero, Vector3.UnitX, _target, argDelay: 1, argOnComplete: () => completed++).Start();
        _manager.RemoveTweenersForTarget(_target);
        Assert.Equal((new Vector3(2), Vector3.UnitX, 2), (_target.LocalScale, _target.LocalPosition, completed));
        Step(0.1f);
        Assert.False(_manager.HasTweenersForTarget(_target));
    }

    [Fact]
    public void A_failing_tween_is_reported_once_and_the_others_go_on()
    {
        List<string> errors = [];
        KRTLogger.onErrorLogged += errors.Add;
        new KRTGenericTweener((float factor) => { if (factor > 0) throw new InvalidOperationException("broken"); }).Start();
        new KRTPositionTweener(Vector3.Zero, Vector3.UnitX, _target).Start();
        Step(0.25f, 0.25f, 0.25f);
        Assert.Equal(0.5f, _target.LocalPosition.X, 1e-5f);
        Assert.StartsWith("[BLError] Exception during tween's DoUpdate function:", Assert.Single(errors), StringComparison.Ordinal);
    }

    [Fact]
    public void A_tween_outlives_its_target()
    {
        bool completed = false;
        new KRTPositionTweener(Vector3.Zero, Vector3.UnitX, _target, argDuration: 0.1f, argOnComplete: () => completed = true).Start();
        _target.Object.Destroy();
        Step(0.1f, 0.2f);
        Assert.True(completed);
    }

    [Fact]
    public void A_callback_may_start_its_own_tween_again()
    {
        int rounds = 0;
        KRTGenericTweener delay = null!;
        delay = new KRTGenericTweener(0.1f, Again);
        delay.Start();
        for (int i = 0; i < 12; i++)
            Step(0.1f);
        Assert.Equal(3, rounds);

        void Again()
        {
            if (++rounds == 3)
                return;
            delay.Init(0, 0.1f, argOnComplete: Again);
            delay.Start();
        }
    }

    private void Step(params ReadOnlySpan<float> deltas)
    {
        foreach (float delta in deltas)
            _manager.DoUpdate(new KRTTimeVals(delta, delta));
    }
}
