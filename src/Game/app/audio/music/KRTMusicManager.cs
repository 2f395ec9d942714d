using KRT.Animations;
using KRT.Common;
using KRT.Core;
using KRT.Timer;

namespace KRT.Audio;

/// <summary>
/// The music manager plays songs in sequence on two alternating sources, with fades between them. It needs a provider, a first update and
/// an update per frame. The volume is the song's own times <see cref="musicVolume"/>.
/// </summary>
public sealed partial class KRTMusicManager : KRTSingletonManagerBehaviour<KRTMusicManager>
{
    public enum MusicState { Stopped, FadingIn, Playing, FadingOut, Paused, Previewing }

    /// <summary>The next song is prepared this long before it is needed.</summary>
    private const float PREPARATION_TIME = 0.25f;

    private readonly SoundSource musicSourceA = new(), musicSourceB = new();
    private KRTAudioSourceVolumeTweener? fadeTweener, crossFadeInTweener, crossFadeOutTweener;
    private KRTTimerBase? previewFadeoutTimer;
    private SoundSource activeMusicSource;
    private float currentSongVolume = 1, _musicVolume = 1;
    private bool musicSourceTransitionScheduled;

    public KRTMusicManager() => activeMusicSource = musicSourceA;

    public KRTMusicProvider? musicProvider { get; set; }

    public MusicState currentState { get; set; }

    public float fadeTime { get; set; } = 0.5f;

    public float previewFadeTime { get; set; } = 0.25f;

    /// <summary>The cross-fade between two songs, in seconds; 0 for none.</summary>
    public float crossFadeTime { get; set; }

    /// <summary>If false, the music stops after the provider's last song.</summary>
    public bool loop { get; set; } = true;

    public Sound? currentSong { get; private set; }

    public bool isPlaying => currentState is MusicState.Playing or MusicState.FadingIn or MusicState.Previewing;

    public float musicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            activeMusicSource.Volume = FullVolume;
        }
    }

    private float FullVolume => currentSongVolume * _musicVolume;

    public override void DoFirstUpdate()
    {
        if (musicProvider is null)
            return;
        TakeNextSong();
        activeMusicSource.Volume = FullVolume;
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (currentState != MusicState.Playing || musicSourceTransitionScheduled || musicProvider is null)
            return;
        float remaining = currentSong is { } song && activeMusicSource.IsPlaying ? song.Length - (float)activeMusicSource.Position : 0;
        if (remaining < crossFadeTime + PREPARATION_TIME)
            ChangeSong(remaining);
    }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (musicProvider is null)
            KRTLogger.LogError("KRTMusicManager: No music provider set. You must set a music provider!");
    }

    protected override void OnDestroy()
    {
        musicSourceA.Dispose();
        musicSourceB.Dispose();
    }

    private void ChangeSong(float remaining)
    {
        musicSourceTransitionScheduled = true;
        bool isLast = !loop && musicProvider!.NoSongsLeftBeforeLooping();
        KRTTimerManager.instance.StartCountdownTimer(remaining + 0.05f, _ =>
        {
            musicSourceTransitionScheduled = false;
            if (isLast)
                currentState = MusicState.Stopped;
        });
        SoundSource outgoing = activeMusicSource;
        activeMusicSource = outgoing == musicSourceA ? musicSourceB : musicSourceA;
        TakeNextSong();
        // After the last song, the next one is only loaded, for a later PlayMusic.
        if (isLast)
            return;
        float delay = Math.Max(0, remaining - crossFadeTime);
        if (crossFadeTime > 0)
        {
            CancelFade(ref crossFadeInTweener);
            CancelFade(ref crossFadeOutTweener);
            crossFadeOutTweener = StartFade(outgoing, outgoing.Volume, 0, crossFadeTime, delay, () => crossFadeOutTweener = null);
            crossFadeInTweener = StartFade(activeMusicSource, 0, FullVolume, crossFadeTime, delay, () => crossFadeInTweener = null);
        }
        else
        {
            activeMusicSource.Volume = FullVolume;
        }
        activeMusicSource.Play(delay);
    }

    private void TakeNextSong()
    {
        currentSong = musicProvider!.GetNextSong();
        currentSongVolume = musicProvider.GetNextVolume();
        currentSong?.Load();
        activeMusicSource.Sound = currentSong;
    }

    private static KRTAudioSourceVolumeTweener StartFade(
        SoundSource source, float from, float to, float duration, float delay, KRTTweenerBase.OnTweenCompletedCallback completed)
    {
        var fade = new KRTAudioSourceVolumeTweener(from, to, source, duration, delay, argOnComplete: completed);
        fade.Start();
        return fade;
    }

    /// <summary>Removes a fade without completing it and returns its current value.</summary>
    private static float? CancelFade(ref KRTAudioSourceVolumeTweener? fade)
    {
        if (fade is not { } running)
            return null;
        fade = null;
        running.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        return running.value;
    }

    /// <summary>Jumps a fade to its end value and calls its completion callback.</summary>
    private static void CompleteFade(ref KRTAudioSourceVolumeTweener? fade)
    {
        KRTAudioSourceVolumeTweener? running = fade;
        fade = null;
        running?.Remove();
    }
}
