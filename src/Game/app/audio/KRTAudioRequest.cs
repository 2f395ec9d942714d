namespace KRT.Audio;

/// <summary>An audio request: one sound that is playing or waiting for its delay. It has ended once its hook is null.</summary>
public sealed class KRTAudioRequest(
    KRTAudioHook hook, SoundSource source, int timesToPlay, Action? onAudioHookPlayed, float delay, float pitch = 1) : IDisposable
{
    /// <summary>A value of <see cref="timesToPlay"/>: loops until the request is stopped.</summary>
    public const int INFINITE_LOOP = -1;

    public KRTAudioHook? requestedHook { get; private set; } = hook;

    public SoundSource? usedAudioSource { get; private set; } = source;

    public int timesToPlay { get; set; } = timesToPlay;

    public float timeRemainingUntilLoopClear { get; set; }

    public Action? onAudioHookPlayed { get; set; } = onAudioHookPlayed;

    public float remainingDelay { get; set; } = delay;

    public float pitch { get; private set; } = pitch;

    public void Dispose()
    {
        requestedHook = null;
        usedAudioSource = null;
        onAudioHookPlayed = null;
        remainingDelay = 0;
        pitch = 1;
        timesToPlay = 0;
    }
}
