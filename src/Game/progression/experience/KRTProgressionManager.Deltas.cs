namespace KRT.Common;

// Gains that were not shown yet, oldest first. They are not saved: what they brought already counts.
public partial class KRTProgressionManager
{
    private readonly List<KRTProgressionDelta> progressionDeltaQueue = [];

    public KRTProgressionDelta? PeekProgressionDeltaQueue() => progressionDeltaQueue.Count > 0 ? progressionDeltaQueue[0] : null;

    /// <summary>The oldest gain has been shown: the bar and the title move on.</summary>
    public KRTProgressionDelta? DequeueProgressionDeltaQueue()
    {
        if (PeekProgressionDeltaQueue() is not { } delta)
            return null;
        AutoLevelTitleIfNeeded(delta.startingLevel, delta.endingLevel);
        progressionDeltaQueue.RemoveAt(0);
        return delta;
    }

    /// <summary>Dequeues this gain and the older ones before it; nothing when it has left the queue already.</summary>
    public void SettleThrough(KRTProgressionDelta delta)
    {
        for (int count = progressionDeltaQueue.IndexOf(delta) + 1; count > 0; count--)
            DequeueProgressionDeltaQueue();
    }

    /// <summary>No gain will be shown any more: the bar and the title catch up with the profile.</summary>
    public void SettleAll()
    {
        while (progressionDeltaQueue.Count > 0)
            DequeueProgressionDeltaQueue();
    }

    /// <summary>What this title becomes when all queued gains have been shown.</summary>
    public int GetTitleIDAfterDeltas(int titleID) =>
        progressionDeltaQueue.Aggregate(titleID, (id, delta) => GetAutoLeveledTitleID(id, delta.startingLevel, delta.endingLevel));

    public void ClearProgressionDeltaQueue() => progressionDeltaQueue.Clear();

    /// <summary>Whether the oldest gain leads to a new level.</summary>
    public bool GetDeltaWillLevel() => PeekProgressionDeltaQueue() is { } delta && delta.startingLevel != delta.endingLevel;

    /// <summary>The level that the oldest gain leads to, or else the player's next one.</summary>
    public uint GetDeltaNextLevel() => PeekProgressionDeltaQueue()?.endingLevel ?? GetPlayerLevel() + 1;

    /// <summary>The level to show.</summary>
    public uint GetDeltaCurrentLevel() => PeekProgressionDeltaQueue()?.startingLevel ?? GetPlayerLevel();

    /// <summary>The experience to show, within that level.</summary>
    public uint GetDeltaExpSinceLevel() => PeekProgressionDeltaQueue()?.startingExp ?? GetExpForCurrentPlayerLevel();
}
