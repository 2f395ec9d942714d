using KRT.Audio;

namespace KRT.Animations;

/// <summary>
/// A tween sequence: tweens that start together, are ordered by their delays, and complete or are cancelled as one. The caller starts the
/// sounds and adds their requests, so that they stop with the sequence.
/// </summary>
public class KRTTweenSequenceController
{
    public delegate void SequenceCallback(bool isCancelled, bool isUndo);

    public readonly record struct KRTTweenSequenceAudioRequest(KRTAudioRequest? request, bool isInterruptible);

    private readonly List<KRTTweenerBase> activeTweeners = [];
    private readonly List<KRTTweenSequenceAudioRequest> activeSequenceAudioRequests = [];

    public SequenceCallback? onSequenceCleanup;

    /// <summary>
    /// Called when the sequence ends. A cancel with callOnComplete calls it twice: first as completed, then as cancelled.
    /// </summary>
    public SequenceCallback? onSequenceCompleted;

    public bool isPlaying { get; set; }

    public void AddTweener(KRTTweenerBase argTweener)
    {
        activeTweeners.Add(argTweener);
        argTweener.onTweenCompleted += CheckIfAllTweensCompleted;
    }

    public void AddTweeners(IEnumerable<KRTTweenerBase> argTweeners)
    {
        foreach (KRTTweenerBase tweener in argTweeners)
            AddTweener(tweener);
    }

    public void AddAudioRequest(KRTAudioRequest? argRequest, bool argIsInterruptible = true) =>
        activeSequenceAudioRequests.Add(new KRTTweenSequenceAudioRequest(argRequest, argIsInterruptible));

    public void AddAudioRequests(IEnumerable<KRTAudioRequest?> argRequests, bool argIsInterruptible = true)
    {
        foreach (KRTAudioRequest? request in argRequests)
            AddAudioRequest(request, argIsInterruptible);
    }

    public void StartSequence()
    {
        if (isPlaying)
            return;
        isPlaying = true;
        foreach (KRTTweenerBase tweener in activeTweeners.ToArray())
            tweener.Start();
        if (activeTweeners.Count == 0)
            HandleSequenceCompleted(isCancelled: false, isUndo: false);
    }

    public void CancelSequence(bool isUndoCancel = false, bool callOnComplete = false)
    {
        if (!isPlaying)
            return;
        StopAllTweeners(callOnComplete);
        StopAllAudioRequests();
        HandleSequenceCompleted(isCancelled: true, isUndo: isUndoCancel);
    }

    public void CheckIfAllTweensCompleted()
    {
        activeTweeners.RemoveAll(static tweener => !tweener.tweenRunning);
        if (activeTweeners.Count == 0)
            HandleSequenceCompleted(isCancelled: false, isUndo: false);
    }

    /// <summary>Stops every tween at its current value.</summary>
    public void StopAllTweeners(bool callOnComplete = false)
    {
        foreach (KRTTweenerBase tweener in activeTweeners.ToArray())
            KRTTweenManager.instance.RemoveTweener(tweener, argTweenValueToEnd: false, argCallOnComplete: callOnComplete);
        activeTweeners.Clear();
    }

    /// <summary>Stops the audio requests that are interruptible or still in their delay.</summary>
    public void StopAllAudioRequests()
    {
        KRTTweenSequenceAudioRequest[] requests = [.. activeSequenceAudioRequests];
        activeSequenceAudioRequests.Clear();
        foreach (var (request, isInterruptible) in requests)
        {
            if (request is not null && (isInterruptible || request.remainingDelay > 0))
                KRTAudioManager.instance.StopRequest(request);
        }
    }

    protected virtual void HandleCleanupSequence(bool isCancelled, bool isUndo)
    {
        StopAllTweeners();
        StopAllAudioRequests();
        onSequenceCleanup?.Invoke(isCancelled, isUndo);
    }

    protected virtual void HandleSequenceCompleted(bool isCancelled, bool isUndo)
    {
        HandleCleanupSequence(isCancelled, isUndo);
        isPlaying = false;
        onSequenceCompleted?.Invoke(isCancelled, isUndo);
    }
}
