namespace KRT.Audio;

/// <summary>One sound being played, or waiting to be. Over as soon as it has no hook.</summary>
public sealed class KRTAudioRequest(
    KRTAudioHook hook, SoundSource source, int timesToPlay, Action? onAudioHookPlayed, float delay, float pitch = 1) : IDisposable
{
    /// <summary>Plays until it is stopped.</summary>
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
