using KRT.UI;

namespace KRT.Goals;

/// <summary>The config of the toast for an achieved goal. It stays valid until the goal is awarded or replaced.</summary>
public sealed class KRTGoalProgressToastConfig(
    string argText, int argGoalNumber, KRTGoal? argGoal, float argShowDuration, Action? argTappedCB = null, Action? argDismissedCB = null,
    Action? argShowingCB = null)
    : KRTToastConfig(
        argText, ToastImages.None, argShowDuration, argTappedCB, argDismissedCB, argShouldUnderlineTextIfTappable: false, argShowingCB)
{
    /// <summary>The goal's slot, counted from 1.</summary>
    public int goalNumber { get; } = argGoalNumber;

    public KRTGoal? goal { get; } = argGoal;

    public bool hadValidGoal => goal is not null;

    public bool isFourthSlotGoal { get; } = argGoal?.isFourthSlotGoal ?? false;

    public override bool IsStillValid() => !hadValidGoal ||
        (goal!.currentGoalState == KRTGoal.GoalState.Achieved && KRTGoalsManager.instance.GetActiveGoalAtIndex(goalNumber - 1) == goal);

    public override bool Equals(KRTToastConfig? other) =>
        other is KRTGoalProgressToastConfig config && config.text == text && config.goalNumber == goalNumber && config.goal == goal;

    public override bool Equals(object? obj) => Equals(obj as KRTToastConfig);

    public override int GetHashCode() => (text?.GetHashCode(StringComparison.Ordinal) ?? 0) ^ goalNumber.GetHashCode();
}
