using KRT.UI;

namespace KRT.Common;

/// <summary>The goals screen pays what the win has reached. It waits for the player.</summary>
public class KRTGoalCompletedSequence : KRTIWinningSequence
{
    private Action? onSequenceComplete;

    public bool canBeSkipped => false;

    public bool canBeAutoSkipped => false;

    public void StartSequence(Action? onCompleted)
    {
        onSequenceComplete = onCompleted;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowGoalsUI(OnDonePressed, true);
        if (ui.goalController.Live() is { } screen)
            screen.onCloseToDealGoalGame += OnClosedToDealGoalGame;
        else
            OnDonePressed();
    }

    public void CancelSequence(bool performCallback, bool immediate) { }

    public void SkipSequence() { }

    public float GetDuration() => float.MaxValue;

    public void DoUpdate(KRTTimeVals timeVals) { }

    // The deal of a goal starts at once, without results and play menu.
    private static void OnClosedToDealGoalGame() => KRTGameLogic.instance?.ForceCancelWinningSequences(false);

    private void OnDonePressed()
    {
        Action? completed = onSequenceComplete;
        onSequenceComplete = null;
        completed?.Invoke();
    }
}
