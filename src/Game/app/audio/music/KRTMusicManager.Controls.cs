/*
 * Starts, pauses, stops and briefly previews the current song, keeping currentState in step with
 * the volume of the active source. A new command takes over a running fade from the volume it has
 * reached, so the direction can change without a jump. FadeTo's completion callback sets the final
 * state, which means that cancelling a fade also drops the state change it would have made.
 * DoUpdate changes songs only while the state is Playing, so none of the other states advances the
 * playlist.
 */
using KRT.Common;
using KRT.Timer;

namespace KRT.Audio;

// Play, pause, stop, and a short preview for a settings screen.
public sealed partial class KRTMusicManager
{
    public void PlayMusic(bool fadeIn = true, bool startFromBeginning = false)
    {
        if (currentSong is null || currentState == MusicState.Playing)
            return;
        // A source that is still fading out is already playing and needs neither call; only its
        // volume has to turn around.
        if (currentState == MusicState.Paused && !startFromBeginning)
            activeMusicSource.Resume();
        else if (startFromBeginning || !activeMusicSource.IsPlaying)
            activeMusicSource.Play();
        if (currentState == MusicState.FadingIn && !fadeIn)
        {
            // No state is set here, because completing the fade runs its callback, which sets
            // Playing.
            CompleteFade(ref fadeTweener);
            return;
        }
        StopPreviewTimer();
        // Cancelling skips the fade's callback, so an unfinished fade-out can no longer pause or
        // stop the music. If it had sunk to 0.4, the new fade rises from 0.4; without a fade it
        // rises from 0.
        float start = CancelFade(ref fadeTweener) ?? 0;
        if (!fadeIn)
        {
            activeMusicSource.Volume = FullVolume;
            currentState = MusicState.Playing;
            return;
        }
        currentState = MusicState.FadingIn;
        FadeTo(start, FullVolume, fadeTime, () => currentState = MusicState.Playing);
    }

    public void PauseMusic(bool fadeOut = true)
    {
        if (currentState is MusicState.Stopped or MusicState.Paused)
            return;
        StopPreviewTimer();
        // Without a cross-fade the song is taken to be at full volume; a main fade, checked
        // further down, overrides this value.
        float start = EndCrossFade(fadeOut) ?? FullVolume;
        if (currentState == MusicState.FadingOut)
        {
            // The callback of the running fade-out decides the result: Pause if PauseMusic began
            // it, Stop if StopMusic did.
            if (!fadeOut)
                CompleteFade(ref fadeTweener);
            return;
        }
        start = CancelFade(ref fadeTweener) ?? start;
        if (!fadeOut)
        {
            Pause();
            return;
        }
        currentState = MusicState.FadingOut;
        FadeTo(start, 0, fadeTime, Pause);
    }

    public void StopMusic(bool fadeOut = true)
    {
        if (currentState == MusicState.Stopped)
            return;
        if (currentState == MusicState.Paused || (currentState == MusicState.FadingOut && !fadeOut))
        {
            // Completing a fade-out may run Pause as its callback, so Stop is called afterwards to
            // make sure that the music ends up stopped.
            CompleteFade(ref fadeTweener);
            Stop();
            return;
        }
        StopPreviewTimer();
        float start = EndCrossFade(fadeOut) ?? FullVolume;
        if (currentState == MusicState.FadingOut)
            return;
        start = CancelFade(ref fadeTweener) ?? start;
        if (!fadeOut)
        {
            Stop();
            return;
        }
        currentState = MusicState.FadingOut;
        FadeTo(start, 0, fadeTime, Stop);
    }

    /// <summary>Plays for a few seconds, then stops or pauses again.</summary>
    public void PreviewMusic(float secondsToPreview = 4)
    {
        if (currentState is not (MusicState.Stopped or MusicState.FadingOut or MusicState.Paused))
        {
            KRTLogger.LogError("Cannot preview music unless music has been stopped or paused");
            return;
        }
        if (currentSong is null)
            return;
        // Read before the state is overwritten, as it decides both ends of the preview: from
        // Stopped the song starts with Play and ends with Stop, otherwise it resumes and ends with
        // Pause.
        bool wasStopped = currentState == MusicState.Stopped;
        if (wasStopped)
            activeMusicSource.Play();
        else
            activeMusicSource.Resume();
        currentState = MusicState.Previewing;
        FadeTo(CancelFade(ref fadeTweener) ?? 0, FullVolume, previewFadeTime, static () => { });
        StopPreviewTimer();
        // With the defaults the timer fires after 0.25 + 4 = 4.25 seconds, and the fade-out brings
        // the preview to 4.5 seconds.
        previewFadeoutTimer = KRTTimerManager.instance.StartCountdownTimer(previewFadeTime + secondsToPreview, _ =>
        {
            CancelFade(ref fadeTweener);
            FadeTo(activeMusicSource.Volume, 0, previewFadeTime, wasStopped ? Stop : Pause);
        });
    }

    /// <summary>
    /// Overwrites fadeTweener, so callers cancel the previous fade first. The field is cleared
    /// before the callback runs, so that null reliably means that no fade is active.
    /// </summary>
    private void FadeTo(float from, float to, float duration, Action completed) =>
        fadeTweener = StartFade(activeMusicSource, from, to, duration, 0, () =>
        {
            fadeTweener = null;
            completed();
        });

    private void Pause()
    {
        currentState = MusicState.Paused;
        activeMusicSource.Pause();
    }

    private void Stop()
    {
        currentState = MusicState.Stopped;
        // Both sources are stopped, since during a song change the inactive one may still be
        // playing the outgoing song.
        musicSourceA.Stop();
        musicSourceB.Stop();
        musicProvider?.UnloadAllMusicClips();
    }

    /// <summary>Silences the outgoing song and returns the volume that the incoming one has reached; null without a cross-fade.</summary>
    private float? EndCrossFade(bool fadeOut)
    {
        if (crossFadeInTweener is null)
            return null;
        // The value is null while the cross-fade is still in its delay; the incoming song is then
        // silent, hence 0.
        float reached = CancelFade(ref crossFadeInTweener) ?? 0;
        if (!fadeOut)
        {
            CompleteFade(ref crossFadeOutTweener);
            return reached;
        }
        // ChangeSong switches activeMusicSource to the incoming song before the cross-fade starts,
        // so the other source is the outgoing one.
        SoundSource outgoing = activeMusicSource == musicSourceA ? musicSourceB : musicSourceA;
        // Starts from the source's volume: a tween that is still in its delay has no value yet.
        CancelFade(ref crossFadeOutTweener);
        crossFadeOutTweener = StartFade(outgoing, outgoing.Volume, 0, fadeTime, 0, () => crossFadeOutTweener = null);
        return reached;
    }

    private void StopPreviewTimer()
    {
        previewFadeoutTimer?.Stop();
        previewFadeoutTimer = null;
    }
}
