/*
 * Checks tweens by sampling them at a chosen progress and comparing what they did to their target,
 * which needs no time to pass. The sequence tests instead feed time to the tween manager through
 * Step, and the clip test starts a whole game to load a real clip. The constructor resets the
 * engine before it creates the manager and the target.
 */
using KRT.Animations;
using KRT.Common;

namespace Wendrel.Tests;

public sealed class MotionTests : IDisposable
{
    private readonly KRTTweenManager _manager;
    private readonly Transform _target;

    public MotionTests()
    {
        Engine.Reset();
        _manager = new SceneObject("tweens").Add<KRTTweenManager>();
        _target = new SceneObject("target").Transform;
    }

    public void Dispose() => Engine.Reset();

    [Fact]
    public void A_shake_swings_and_comes_back_only_with_its_end_value()
    {
        _target.LocalPosition = new Vector3(5, 0, 0);
        // Two swings of 0.1 around 5: the start is already at one extreme, 4.9, and each quarter
        // of the progress lands on the opposite one.
        var shake = new KRTShakeTween(2, new Vector3(0.1f, 0, 0), _target, 0.4f);
        shake.Start();
        Assert.Equal(4.9f, _target.LocalPosition.X, 1e-4f);
        foreach (var (progress, x) in new[] { (0.25f, 5.1f), (0.5f, 4.9f), (0.75f, 5.1f) })
        {
            shake.SampleTween(progress, argIsFinished: false);
            Assert.Equal(x, _target.LocalPosition.X, 1e-4f);
        }
        // The last sample left the target at 5.1; removing the shake puts it back to 5.
        shake.Remove();
        Assert.Equal(5, _target.LocalPosition.X);
    }

    [Fact]
    public void A_spin_turns_only_its_own_axes()
    {
        _target.LocalAngles = new Vector3(10, 20, 30);
        var spin = new KRTSpinTween(2, _target);
        // Two turns are 720 degrees, and an eighth of that is 90. The starting 30 on this axis is
        // replaced, not added to, while the other two angles stay.
        spin.SampleTween(0.125f, argIsFinished: false);
        Assert.Equal(new Vector3(10, 20, 90), _target.LocalAngles);
        spin.SampleTween(1, argIsFinished: false);
        Assert.Equal(new Vector3(10, 20, 0), _target.LocalAngles);
    }

    [Fact]
    public void A_bounce_eases_between_its_keys()
    {
        _target.LocalScale = new Vector3(2);
        var bounce = new KRTBounceTweener(_target);
        bounce.SampleTween(0.175f, argIsFinished: false);
        // The bounce scales x and y by 1.05 here, relative to the starting scale of 2, and leaves
        // z alone.
        Assert.True(Vector3.Distance(new Vector3(2.1f, 2.1f, 2), _target.LocalScale) < 1e-4f);
        bounce.SampleTween(1, argIsFinished: false);
        Assert.Equal(new Vector3(2), _target.LocalScale);
    }

    [Fact]
    public void A_clamped_tween_holds_where_its_easing_overshoots()
    {
        CanvasGroup group = new SceneObject("group").Add<CanvasGroup>();
        var fade = new KRTCanvasGroupAlphaTweener(0, 1, group, argEasingStyle: KRTTweenerBase.TweenEasing.BackOut);
        // BackOut runs past its end before it settles and is already above 1 at this progress, so
        // the alpha has to be held.
        fade.SampleTween(0.6f, argIsFinished: false);
        Assert.Equal(1, group.Alpha);
    }

    [Theory]
    [InlineData(false, "True False")]
    [InlineData(true, "False False;True False")]
    public void A_cancelled_sequence_says_so(bool callOnComplete, string reports)
    {
        List<string> heard = [];
        var sequence = new KRTTweenSequenceController();
        sequence.onSequenceCompleted += (isCancelled, isUndo) => heard.Add($"{isCancelled} {isUndo}");
        sequence.AddTweeners([new KRTGenericTweener(0.1f), new KRTGenericTweener(0.3f)]);
        sequence.StartSequence();
        Step(0.1f);
        // The first tween's time is up and the second is still to finish. With callOnComplete the
        // listener hears an ordinary completion first and then the cancellation; without it, the
        // cancellation alone.
        sequence.CancelSequence(callOnComplete: callOnComplete);
        Assert.Equal(reports, string.Join(';', heard));
        Assert.False(sequence.isPlaying);
    }

    [Fact]
    public void A_sequence_ends_with_its_last_tween()
    {
        int ends = 0;
        var sequence = new KRTTweenSequenceController();
        sequence.onSequenceCompleted += (_, _) => ends++;
        sequence.AddTweeners([new KRTGenericTweener(0.1f), new KRTGenericTweener(0.3f)]);
        sequence.StartSequence();
        // The tweens run one after the other, 0.1 + 0.3 = 0.4 seconds, so 0.3 is too early and the
        // next step, to 0.41, passes the end.
        Step(0.1f, 0.1f, 0.1f);
        Assert.Equal(0, ends);
        Step(0.11f, 0.1f);
        Assert.Equal(1, ends);
    }

    private void Step(params ReadOnlySpan<float> deltas)
    {
        foreach (float delta in deltas)
            _manager.DoUpdate(new KRTTimeVals(delta, delta));
    }

    [Fact]
    public void A_curve_through_points_bends_towards_its_control_points()
    {
        Vector3 high = new(0, 8, 0), end = new(8, 0, 0);
        // One control point makes a quadratic curve: halfway, it weighs 1/2 and the end 1/4,
        // giving (2, 4). Two control points make a cubic one: together they weigh 3/4 and the end
        // 1/8, giving (1, 6).
        KRTBezierCurvePositionTweener.GetPooledTween(Vector3.Zero, high, end, _target).SampleTween(0.5f, argIsFinished: false);
        Assert.Equal(new Vector3(2, 4, 0), _target.LocalPosition);
        new KRTBezierCurvePositionTweener(Vector3.Zero, high, high, end, _target).SampleTween(0.5f, argIsFinished: false);
        Assert.Equal(new Vector3(1, 6, 0), _target.LocalPosition);
    }

    [Fact]
    public void Colours_and_the_named_numbers_of_a_material_stop_at_their_ends()
    {
        KRTColorTweener colour = KRTColorTweener.GetPooledTween(Color.Black, Color.White);
        colour.PerformTween(1.2f, isFinished: false);
        Assert.Equal(Color.White, colour.value);
        var material = new Material();
        // Without the stop, a progress of 1.2 would take green from 1 down to 0.4 instead of 0.5.
        KRTMaterialFloatValueTweener.GetPooledTween(1, 0.5f, material, "Green").PerformTween(1.2f, isFinished: false);
        Assert.Equal(new Color(1, 0.5f, 1), material.Color);
    }

    [Fact]
    public void A_clip_tween_lasts_as_long_as_it_is_told_or_else_as_its_clip()
    {
        using var game = GameTest.Start();
        Clip clip = Content.Load<Clip>("clips/Anim_Victory")!;
        ClipPlayer player = new SceneObject("player").Add<ClipPlayer>();
        // With neither a clip nor a duration the tween gets length 0 and logs the error expected
        // next.
        Assert.Equal(0, new KRTEngineAnimationTweener(player).duration);
        game.ExpectError("KRTEngineAnimationTweener - The clip is missing!");
        Assert.Equal(7, new KRTEngineAnimationTweener(player, clip, argDuration: 7, argDelay: 0).duration);
        player.Add("victory", clip);
        Assert.Equal(clip.Length, new KRTEngineAnimationTweener(player).duration);
    }
}
