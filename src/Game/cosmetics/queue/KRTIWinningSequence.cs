namespace KRT.Common;

/// <summary>One step of what the player sees after a win.</summary>
public interface KRTIWinningSequence
{
    /// <summary>The player may end it while it runs.</summary>
    bool canBeSkipped { get; }

    /// <summary>Goes with the step before it when that one is skipped.</summary>
    bool canBeAutoSkipped { get; }

    /// <summary>Begins. The callback runs once, when the step has ended by itself.</summary>
    void StartSequence(Action? onCompleted);

    /// <summary>Ends the running step and tidies up. Each step says whether the callback can still be had.</summary>
    void CancelSequence(bool performCallback, bool immediate);

    /// <summary>The step is dropped before it began.</summary>
    void SkipSequence();

    /// <summary>In seconds, roughly.</summary>
    float GetDuration();

    void DoUpdate(KRTTimeVals timeVals);
}
