namespace KRT.Common;

// The queue of progression deltas not yet shown, oldest first. It is not saved, because their experience is already in the profile.
public partial class KRTProgressionManager
{
    private readonly List<KRTProgressionDelta> progressionDeltaQueue = [];

    public KRTProgressionDelta? PeekProgressionDeltaQueue() => progressionDeltaQueue.Count > 0 ? progressionDeltaQueue[0] : null;

    /// <summary>Removes the oldest delta once it has been shown, which advances the displayed level and title.</summary>
    public KRTProgressionDelta? DequeueProgressionDeltaQueue()
    {
        if (PeekProgressionDeltaQueue() is not { } delta)
            return null;
        AutoLevelTitleIfNeeded(delta.startingLevel, delta.endingLevel);
        progressionDeltaQueue.RemoveAt(0);
        return delta;
    }

    /// <summary>Dequeues this delta and all older ones. Does nothing if it is no longer queued.</summary>
    public void SettleThrough(KRTProgressionDelta delta)
    {
        for (int count = progressionDeltaQueue.IndexOf(delta) + 1; count > 0; count--)
            DequeueProgressionDeltaQueue();
    }

    /// <summary>Dequeues all deltas without showing them, so that the bar and the title match the profile.</summary>
    public void SettleAll()
    {
        while (progressionDeltaQueue.Count > 0)
            DequeueProgressionDeltaQueue();
    }

    /// <summary>The id that this title auto-levels to once all queued deltas are dequeued.</summary>
    public int GetTitleIDAfterDeltas(int titleID) =>
        progressionDeltaQueue.Aggregate(titleID, (id, delta) => GetAutoLeveledTitleID(id, delta.startingLevel, delta.endingLevel));

    public void ClearProgressionDeltaQueue() => progressionDeltaQueue.Clear();

    /// <summary>Whether the oldest delta leads to a new level.</summary>
    public bool GetDeltaWillLevel() => PeekProgressionDeltaQueue() is { } delta && delta.startingLevel != delta.endingLevel;

    /// <summary>The ending level of the oldest delta or, with an empty queue, the player's next level.</summary>
    public uint GetDeltaNextLevel() => PeekProgressionDeltaQueue()?.endingLevel ?? GetPlayerLevel() + 1;

    /// <summary>The level to display: the starting level of the oldest delta, or else the player's level.</summary>
    public uint GetDeltaCurrentLevel() => PeekProgressionDeltaQueue()?.startingLevel ?? GetPlayerLevel();

    /// <summary>The experience to display within <see cref="GetDeltaCurrentLevel"/>.</summary>
    public uint GetDeltaExpSinceLevel() => PeekProgressionDeltaQueue()?.startingExp ?? GetExpForCurrentPlayerLevel();
}
