/*
 * Plays a clip by sampling it at the tween's factor on each step. The constructors and
 * GetPooledTween lead to the Init that takes a clip, which settles the clip and the duration
 * before it hands the timing to the base. PerformTween then needs both a clip and a live target,
 * and does nothing if either is missing. CleanupTweenForReuse drops both references.
 */
using KRT.Common;

namespace KRT.Animations;

/// <summary>A tween that plays an animation clip from start to end.</summary>
public sealed class KRTEngineAnimationTweener : KRTTweenerBase, KRTITargetTweener<ClipPlayer>
{
    /// <summary>A duration that stands for the clip's own length.</summary>
    private const float CLIP_LENGTH = -1;

    private Clip? animationClip;

    public KRTEngineAnimationTweener() { }

    /// <summary>
    /// A single number after the clip is the delay. To set a duration, pass both numbers, which
    /// selects the next overload.
    /// </summary>
    public KRTEngineAnimationTweener(
        ClipPlayer? argTarget, Clip? argAnimationClip, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argTarget, argAnimationClip, CLIP_LENGTH, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public KRTEngineAnimationTweener(
        ClipPlayer? argTarget, Clip? argAnimationClip, float argDuration, float argDelay,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argTarget, argAnimationClip, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public KRTEngineAnimationTweener(
        ClipPlayer? argTarget, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argTarget, argAnimationClip: null, CLIP_LENGTH, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public KRTEngineAnimationTweener(
        ClipPlayer? argTarget, float argDuration, float argDelay,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argTarget, argAnimationClip: null, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public ClipPlayer? target { get; private set; }

    /// <summary>The tween lasts as long as the clip, which defaults to the target's default clip. Returns null if neither exists.</summary>
    public static KRTEngineAnimationTweener? GetPooledTween(
        ClipPlayer? argTarget, Clip? argAnimationClip = null, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // The clip is settled before the pool is touched, so a failed call takes no instance out
        // of it. A given clip with a null target passes this test, and the returned tween then
        // samples nothing.
        if ((argAnimationClip ?? argTarget?.DefaultClip) is not { } clip)
        {
            KRTLogger.LogError("Failed to create animation tweener. No clip and no default clip on animation");
            return null;
        }
        KRTEngineAnimationTweener tween = KRTTweenPool<KRTEngineAnimationTweener>.pool.Fetch();
        tween.Init(argTarget, clip, CLIP_LENGTH, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    /// <summary>
    /// A null clip means the target's default clip. If that is null too, an error is logged and the tween animates nothing.
    /// </summary>
    public void Init(
        ClipPlayer? argTarget, Clip? argAnimationClip, float argDuration = CLIP_LENGTH, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        target = argTarget;
        animationClip = argAnimationClip ?? argTarget?.DefaultClip;
        if (animationClip is null)
            KRTLogger.LogError(nameof(KRTEngineAnimationTweener) + " - The clip is missing!");
        // Any negative duration selects the clip's length, not only CLIP_LENGTH. With a clip of
        // 2.5, -1 gives 2.5 and 4 stays 4, while a missing clip gives 0. An explicit 0 is kept as
        // it is.
        float seconds = argDuration < 0 ? animationClip?.Length ?? 0 : argDuration;
        Init(seconds, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
    }

    /// <summary>
    /// The factor is passed on as it comes, neither clamped nor scaled by the clip's length. The
    /// target is checked again on each step.
    /// </summary>
    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (animationClip is not null)
            target.Live()?.Sample(animationClip, argTweenFactor);
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTEngineAnimationTweener>.pool);

    /// <summary>
    /// Both references are cleared so that an idle instance does not hold on to a target or clip it
    /// no longer plays.
    /// </summary>
    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        target = null;
        animationClip = null;
    }
}
