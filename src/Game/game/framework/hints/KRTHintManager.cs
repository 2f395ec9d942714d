namespace KRT.Common;

/// <summary>Shows moves that the player may have missed.</summary>
public abstract class KRTHintManager
{
    public KRTEvent onHintRequested { get; set; } = new();

    public KRTEvent onAutoHintTriggered { get; set; } = new();

    public int numUsefulMoves => GetUsefulMovesList().Count;

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals timeVals) { }

    public virtual void PerformHints() => onHintRequested.Trigger();

    public abstract void ClearHints();

    public virtual void CancelHints() => ScheduleAutoHints();

    public virtual void ScheduleCancelHints() { }

    public virtual void ScheduleAutoHints() { }

    public virtual void UpdateHintCardDimensions() { }

    public virtual void UpdateHintCardVisuals(KRTCardLoader loader, KRTCardFaceDefinition face, KRTCardBackDefinition back, float widthHeightRatio) { }

    public abstract List<KRTMoveData> GetUsefulMovesList();
}
