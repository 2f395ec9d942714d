using KRT.Common;
using KRT.Goals;

namespace KRT;

/// <summary>Moves in a row that take cards from one kind of pile, of one suit if wanted.</summary>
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
