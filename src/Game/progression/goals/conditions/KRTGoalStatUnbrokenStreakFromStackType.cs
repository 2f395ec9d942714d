using KRT.Common;
using KRT.Goals;

namespace KRT;

/// <summary>Goal stat: consecutive moves from one stack type, optionally of one suit.</summary>
public sealed class KRTGoalStatUnbrokenStreakFromStackType : KRTGoalStatUnbrokenStreak
{
    public bool matchSpecificSuit;

    protected override bool isBoundToSuit => matchSpecificSuit;

    // A recycle also moves cards from the waste, but plays none.
    protected override KRTCardStack? GetStack(KRTMoveData move) =>
        move.toStack is { type: KRTCardStack.StackType.STOCK } ? null : move.fromStack;

    public override void GetStringEditorDisplayParameters(List<string> labels)
    {
        base.GetStringEditorDisplayParameters(labels);
        labels.Add("Origin Stack Type");
    }
}
