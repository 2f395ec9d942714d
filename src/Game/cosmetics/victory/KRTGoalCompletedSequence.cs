using KRT.UI;

namespace KRT.Common;

/// <summary>The goals screen pays what the win has reached. It waits for the player.</summary>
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

    // The deal of a goal starts at once, without results and play menu.
    private static void OnClosedToDealGoalGame() => KRTGameLogic.instance?.ForceCancelWinningSequences(false);
}
