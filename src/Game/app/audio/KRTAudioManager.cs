/*
 * Plays sounds as requests, each with a source from a pool, and counts the open requests of each
 * hook to know when its clip is idle. PlayAudioHook queues a request and starts it at once, or
 * leaves it to DoUpdate when it has a delay. DoUpdate moves queued requests into the active list,
 * drops finished ones and advances the rest. Every ending goes through OnRequestCompleted, which
 * runs the callback, returns the source and starts the unload countdown after a hook's last
 * request.
 */
using KRT.Common;
using KRT.Core;
using KRT.Extensions;
using KRT.Loading;

namespace KRT.Audio;

/// <summary>The audio manager plays each request on its own pooled source and unloads clips that have not played for a while.</summary>
public abstract class KRTAudioManager : KRTSingletonManagerBehaviour<KRTAudioManager>
{
    private readonly KRTPool<SoundSource> audioSourcePool = new(static () => new SoundSource(), static s => s.Dispose(), CleanUp, CleanUp);
    /// <summary>
    /// Starts and completions only go into the outer two lists. The active list changes at the
    /// start of DoUpdate, so callbacks cannot alter it while it is walked.
    /// </summary>
    private readonly List<KRTAudioRequest> requestsToAdd = [], activeRequests = [], requestsToRemove = [];
    /// <summary>
    /// Open requests by hook, delayed ones included; an entry is removed when its count reaches 0.
    /// </summary>
    private readonly Dictionary<KRTAudioHook, int> hookRequests = [];
    /// <summary>
    /// Idle seconds by hook. The key list below holds the same hooks, so that they can be walked by
    /// index while entries are removed; change both together.
    /// </summary>
    private readonly Dictionary<KRTAudioHook, float> pendingTimeouts = [];
    private readonly List<KRTAudioHook> pendingTimeoutKeys = [];

    /// <summary>Seconds from the end of a hook's last request until its clip is unloaded.</summary>
    public float audioUnloadTimeoutDuration { get; set; } = 5;

    public abstract KRTCoreAudioHooks coreAudioHooks { get; }

    public static bool isAudioEnabled =>
        KRTGameManagerBase.instance?.baseSettings.isAudioEnabled == true && !KRTLoadingScreenController.isLoadingScreenVisible;

    /// <summary>Plays a hook. If audio is off or the hook has no clip, calls the completion callback at once and returns null.</summary>
    public KRTAudioRequest? PlayAudioHook(
        KRTAudioHook? hook, Action? onComplete = null, float delay = 0, int timesToPlay = 1, float pitch = 1)
    {
        if (!isAudioEnabled || hook?.clip is null)
        {
            onComplete?.Invoke();
            return null;
        }
        // The hook is in use again, so its unload countdown is cancelled.
        if (pendingTimeouts.Remove(hook))
            pendingTimeoutKeys.Remove(hook);
        var request = new KRTAudioRequest(hook, audioSourcePool.Fetch(), timesToPlay, onComplete, delay, pitch);
        // Counted and queued before playing, because a failure in DoPlayRequest completes the
        // request at once, and that reads this count.
        hookRequests[hook] = hookRequests.GetValueOrDefault(hook) + 1;
        requestsToAdd.Add(request);
        if (delay <= 0)
            Guarded(request, DoPlayRequest);
        return request;
    }

    public KRTAudioRequest? PlayNextRandomAudioHook(
        KRTAudioHook[] hooks, bool reshuffleOnRestart = true, Action? onComplete = null, float delay = 0, int timesToPlay = 1) =>
        PlayAudioHook(hooks.GetNextRandomElement(reshuffleOnRestart), onComplete, delay, timesToPlay);

    public virtual void StopRequest(KRTAudioRequest? request, bool callComplete = true)
    {
        if (request is null)
            return;
        request.usedAudioSource?.Stop();
        OnRequestCompleted(request, callComplete);
    }

    public virtual void StopRequestsForAudioHook(KRTAudioHook hook, bool callComplete = true)
    {
        // Iterates over a copy: completion callbacks may start new requests, which must keep playing.
        foreach (KRTAudioRequest request in (KRTAudioRequest[])[.. requestsToAdd, .. activeRequests])
        {
            if (request.requestedHook == hook)
                StopRequest(request, callComplete);
        }
    }

    public virtual void StopAllAudio(bool callComplete = true)
    {
        foreach (KRTAudioRequest request in (KRTAudioRequest[])[.. requestsToAdd, .. activeRequests])
            StopRequest(request, callComplete);
    }

    public static void UnloadAudioHook(KRTAudioHook? hook) => hook?.UnloadClip();

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        float delta = argTimeVals.deltaRealTime;
        UnloadUnusedClips(delta);
        // Adding comes before removing: a request can end before it was ever active, and would
        // otherwise stay in the active list after its removal was processed.
        foreach (KRTAudioRequest request in requestsToAdd)
            activeRequests.Add(request);
        requestsToAdd.Clear();
        foreach (KRTAudioRequest request in requestsToRemove)
            activeRequests.Remove(request);
        requestsToRemove.Clear();
        for (int i = 0; i < activeRequests.Count; i++)
        {
            if (activeRequests[i].requestedHook is not null && IsDue(activeRequests[i], delta))
                UpdateRequest(activeRequests[i], delta);
        }
    }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    protected virtual void DoPlayRequest(KRTAudioRequest request)
    {
        // The clip is looked up again, as the audio setting may have changed during a delay.
        // Without a clip the source stays silent, and a later update completes the request because
        // nothing is playing.
        if (request.requestedHook?.clip is not { } clip || request.usedAudioSource is not { } source)
            return;
        clip.Load();
        source.Sound = clip;
        source.Loop = request.timesToPlay is KRTAudioRequest.INFINITE_LOOP or > 1;
        // Looping is switched off halfway through the last repetition, so that a late frame cannot add another.
        if (request.timesToPlay > 1)
            request.timeRemainingUntilLoopClear = clip.Length * (request.timesToPlay - 0.5f);
        source.Pitch = request.pitch;
        source.Play();
    }

    protected virtual void OnRequestCompleted(KRTAudioRequest? request, bool callComplete)
    {
        // A request that has already ended is ignored, so stopping it twice does not lower the
        // count twice.
        if (request?.requestedHook is null || requestsToRemove.Contains(request))
            return;
        Action? completion = callComplete ? request.onAudioHookPlayed : null;
        // Cleared first: the callback may stop requests, including this one.
        request.onAudioHookPlayed = null;
        // A callback that throws is only logged, so that the source still returns to the pool.
        try
        {
            completion?.Invoke();
        }
        catch (Exception e)
        {
            KRTLogger.LogError(e);
        }
        // Checked again, since the callback may have completed this request through a nested call,
        // and its source must be returned only once.
        if (request is not { requestedHook: { } hook, usedAudioSource: { } source })
            return;
        int left = hookRequests[hook] - 1;
        if (left > 0)
        {
            hookRequests[hook] = left;
        }
        else
        {
            hookRequests.Remove(hook);
            // The countdown starts at 0 with the last request; hooks kept in memory never get one.
            if (!hook.keepInMemory && pendingTimeouts.TryAdd(hook, 0))
                pendingTimeoutKeys.Add(hook);
        }
        audioSourcePool.Return(source);
        request.Dispose();
        requestsToRemove.Add(request);
    }

    private bool IsDue(KRTAudioRequest request, float delta)
    {
        if (request.remainingDelay <= 0)
            return true;
        // Counts down in real time and plays in the update that reaches 0: a delay of 0.05 with
        // updates of 0.02 starts in the third.
        request.remainingDelay -= delta;
        if (request.remainingDelay <= 0)
            Guarded(request, DoPlayRequest);
        return request.remainingDelay <= 0;
    }

    private void UpdateRequest(KRTAudioRequest request, float delta)
    {
        if (request.timesToPlay > 1)
        {
            request.timeRemainingUntilLoopClear -= delta;
            if (request.timeRemainingUntilLoopClear > 0)
                return;
            request.usedAudioSource!.Loop = false;
            // No longer above 1, so later updates take the branch below and complete the request
            // once the source stops.
            request.timesToPlay = 0;
        }
        else if (request.usedAudioSource is { IsPlaying: false })
        {
            OnRequestCompleted(request, callComplete: true);
        }
    }

    // A request that throws counts as completed: its source returns to the pool and its callback runs.
    private void Guarded(KRTAudioRequest request, Action<KRTAudioRequest> action)
    {
        try
        {
            action(request);
        }
        catch (Exception e)
        {
            KRTLogger.LogError(e);
            OnRequestCompleted(request, callComplete: true);
        }
    }

    private void UnloadUnusedClips(float delta)
    {
        // Runs backwards so that RemoveAt does not make the loop skip a hook.
        for (int i = pendingTimeoutKeys.Count - 1; i >= 0; i--)
        {
            KRTAudioHook hook = pendingTimeoutKeys[i];
            // The time must exceed the limit: at 5 seconds and updates of 0.5, the tenth keeps the
            // clip and the eleventh unloads it.
            if ((pendingTimeouts[hook] += delta) <= audioUnloadTimeoutDuration)
                continue;
            hook.UnloadClip();
            pendingTimeouts.Remove(hook);
            pendingTimeoutKeys.RemoveAt(i);
        }
    }

    /// <summary>
    /// Resets a pooled source so that no request inherits settings from another. Volume matters
    /// most here, as DoPlayRequest does not set it.
    /// </summary>
    private static void CleanUp(SoundSource source)
    {
        source.Stop();
        source.Sound = null;
        source.Volume = 1;
        source.Pitch = 1;
        source.Loop = false;
    }
}
