namespace KRT.Animations;

/// <summary>Tweens the volume of a sound source. Nothing visible changes, so it does not block the frame rate limiter.</summary>
public sealed class KRTAudioSourceVolumeTweener : KRTFloatTweenerBase<KRTAudioSourceVolumeTweener, SoundSource>
{
    public KRTAudioSourceVolumeTweener() { }

    public KRTAudioSourceVolumeTweener(
        float argFrom, float argTo, SoundSource? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    protected override void Prepare() => blockFrameRateLimiter = false;

    protected override void Write(SoundSource target, float value) => target.Volume = value;
}
