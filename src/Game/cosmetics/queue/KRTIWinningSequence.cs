namespace KRT.Common;

/// <summary>A winning sequence: one step of the celebration after a win.</summary>
public interface KRTIWinningSequence
{
    /// <summary>Whether the player can skip the step while it runs.</summary>
    bool canBeSkipped { get; }

    /// <summary>Whether the step is skipped together with the step before it.</summary>
    bool canBeAutoSkipped { get; }

    /// <summary>Starts the step. The callback runs once, when the step completes by itself.</summary>
    void StartSequence(Action? onCompleted);

    /// <summary>Ends the running step and cleans up. Whether performCallback is honoured depends on the step.</summary>
    void CancelSequence(bool performCallback, bool immediate);

    /// <summary>Called when the step is skipped before it has started.</summary>
    void SkipSequence();

    /// <summary>Returns the approximate duration in seconds.</summary>
    float GetDuration();

    void DoUpdate(KRTTimeVals timeVals);
}
