using KRT.Common;
using KRT.Goals;

namespace KRT;

/// <summary>Goal stat: consecutive moves from one stack type, optionally of one suit.</summary>
public sealed class KRTGoalStatUnbrokenStreakFromStackType : KRTGoalStatUnbrokenStreak
{
    public bool matchSpecificSuit;

    protected override bool isBoundToSuit => matchSpecificSuit;

    protected override KRTCardStack? GetStack(KRTMoveData move) => move.fromStack;

    public override void GetStringEditorDisplayParameters(List<string> labels)
    {
        base.GetStringEditorDisplayParameters(labels);
        labels.Add("Origin Stack Type");
    }
}
