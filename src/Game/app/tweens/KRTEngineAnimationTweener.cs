using KRT.Common;

namespace KRT.Animations;

/// <summary>Plays a clip from its start to its end.</summary>
public sealed class KRTEngineAnimationTweener : KRTTweenerBase, KRTITargetTweener<ClipPlayer>
{
    private Clip? _clip;

    public ClipPlayer? target { get; private set; }

    /// <summary>Lasts as long as the clip; without one, the player's default clip. Null when there is none either.</summary>
    public static KRTEngineAnimationTweener? GetPooledTween(
        ClipPlayer? argAnimation, Clip? argClip = null, float argDelay = 0, TweenEasing argEasingStyle = TweenEasing.Linear,
        OnTweenCompletedCallback? argOnComplete = null, PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        if ((argClip ?? argAnimation?.DefaultClip) is not { } clip)
        {
            KRTLogger.LogError("Failed to create animation tweener. No clip and no default clip on animation");
            return null;
        }
        KRTEngineAnimationTweener tween = KRTTweenPool<KRTEngineAnimationTweener>.pool.Fetch();
        tween.Init(clip.Length, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        tween.target = argAnimation;
        tween._clip = clip;
        return tween;
    }

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        if (_clip is not null)
            target.Live()?.Sample(_clip, argTweenFactor);
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTEngineAnimationTweener>.pool);

    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        target = null;
        _clip = null;
    }
}
