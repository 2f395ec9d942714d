namespace KRT.Common;

/// <summary>One step of what the player sees after a win.</summary>
public interface KRTIWinningSequence
{
    bool canBeSkipped { get; }

    /// <summary>Goes with the step before it when that one is skipped.</summary>
    bool canBeAutoSkipped { get; }

    void StartSequence(Action onCompleted);

    void CancelSequence(bool runCallback, bool immediately);

    void SkipSequence();

    float GetDuration();

    void DoUpdate(KRTTimeVals timeVals);
}
