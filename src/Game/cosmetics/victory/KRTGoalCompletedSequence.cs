using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The winning sequence for completed goals: it shows the goals view, which awards them, and waits until the player closes it.
/// </summary>
public class KRTGoalCompletedSequence : KRTWinningSequenceStep
{
    protected override void Begin()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowGoalsUI(Complete, argAwardGoalsIfNeeded: true);
        if (ui.goalController.Live() is { } screen)
            screen.onCloseToDealGoalGame += OnClosedToDealGoalGame;
        else
            Complete();
    }

    public override float GetDuration() => float.MaxValue;

    // A goal's deal starts immediately, without the results or the play menu.
    private static void OnClosedToDealGoalGame() => KRTGameLogic.instance.ForceCancelWinningSequences(false);
}
