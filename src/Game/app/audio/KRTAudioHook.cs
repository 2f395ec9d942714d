using KRT.Common;

namespace KRT.Audio;

/// <summary>An audio hook: a named sound, with the clip that replaces it when reduced audio is on.</summary>
public sealed class KRTAudioHook(Sound? clip = null, Sound? reducedAudioClip = null, bool keepInMemory = false)
{
    /// <summary>The clip for the current audio setting; null means silence.</summary>
    public Sound? clip => KRTGameManagerBase.instance?.baseSettings.isReducedAudioEnabled == true ? reducedAudioClip : fullClip;

    /// <summary>Whether the clip's samples are never unloaded.</summary>
    public bool keepInMemory { get; set; } = keepInMemory;

    private Sound? fullClip { get; } = clip;

    public void LoadClip() => clip?.Load();

    public bool IsClipLoaded() => clip is { Loaded: true };

    public void UnloadClip() => clip?.Unload();

    /// <summary>Plays the hook. If there is nothing to play, calls <paramref name="onComplete"/> at once and returns null.</summary>
    public KRTAudioRequest? Play(Action? onComplete = null, float delay = 0, int timesToPlay = 1, float pitch = 1) =>
        KRTAudioManager.instance.PlayAudioHook(this, onComplete, delay, timesToPlay, pitch);
}
