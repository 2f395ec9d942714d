using KRT.Common;

namespace KRT.Audio;

/// <summary>A named sound of the game, with what is heard instead while the player wants fewer sounds.</summary>
public sealed class KRTAudioHook(Sound? clip = null, Sound? reducedAudioClip = null, bool keepInMemory = false)
{
    /// <summary>The sound for the present setting; null is silence.</summary>
    public Sound? clip => KRTGameManagerBase.instance?.baseSettings.isReducedAudioEnabled == true ? reducedAudioClip : fullClip;

    /// <summary>Its samples are never given back.</summary>
    public bool keepInMemory { get; set; } = keepInMemory;

    private Sound? fullClip { get; } = clip;

    public void LoadClip() => clip?.Load();

    public bool IsClipLoaded() => clip is { Loaded: true };

    public void UnloadClip() => clip?.Unload();

    /// <summary>
    /// Plays it. Without sound, <paramref name="onComplete"/> runs before this returns, and there is no request.
    /// </summary>
    public KRTAudioRequest? Play(Action? onComplete = null, float delay = 0, int timesToPlay = 1, float pitch = 1) =>
        KRTAudioManager.instance.PlayAudioHook(this, onComplete, delay, timesToPlay, pitch);
}
