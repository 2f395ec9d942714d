namespace KRT.Common;

/// <summary>A step that does something and goes on when that is done.</summary>
public sealed class KRTSequenceableAction(Action<Action> action, Action? cleanup, bool canBeSkipped, bool canBeAutoSkipped) : KRTWinningSequenceStep
{
    public override bool canBeSkipped { get; } = canBeSkipped;

    public override bool canBeAutoSkipped { get; } = canBeAutoSkipped;

    public override void StartSequence(Action onCompleted) => action(onCompleted);

    public override void CancelSequence(bool runCallback, bool immediately) => cleanup?.Invoke();
}
