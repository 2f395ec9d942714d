using KRT.Common;
using KRT.Goals;

namespace KRT;

/// <summary>Goal stat: consecutive moves of one suit to one stack type.</summary>
public sealed class KRTGoalStatUnbrokenStreakToStackType : KRTGoalStatUnbrokenStreak
{
    protected override bool isBoundToSuit => true;

    protected override KRTCardStack? GetStack(KRTMoveData move) => move.toStack;

    public override void GetStringEditorDisplayParameters(List<string> labels)
    {
        base.GetStringEditorDisplayParameters(labels);
        labels.Add("Destination Stack Type");
    }
}
