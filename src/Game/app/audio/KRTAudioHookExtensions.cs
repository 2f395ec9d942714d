namespace KRT.Audio;

public static class KRTAudioHookExtensions
{
    /// <summary>Plays the hook unless it is null, in which case the completion callback is not called either.</summary>
    public static KRTAudioRequest? PlayNullCheck(
        this KRTAudioHook? hook, Action? onComplete = null, float delay = 0, int timesToPlay = 1, float pitch = 1) =>
        hook?.Play(onComplete, delay, timesToPlay, pitch);
}
