namespace KRT.UI;

// The setters for the results' content. Each applies to all layouts.
public partial class KRTResultsController
{
    private Action? delOnButtonOnePressed, delOnButtonTwoPressed;

    /// <summary>Sets whether stars rotate beside new records.</summary>
    public void SetPerformNewRecordAnimations(bool argPerform) => ForEachLayout(e => e.performNewRecordAnimations = argPerform);

    /// <summary>An empty text hides the header.</summary>
    public void SetHeaderText(string argText) => ForEachLayout(e => e.SetHeaderText(argText));

    public void SetSubHeaderText(string argText, bool argNewHighScore) => ForEachLayout(e => e.SetSubHeaderText(argText, argNewHighScore));

    public void SetInfoText(string argText) => ForEachLayout(e => e.SetInfoText(argText));

    public void SetInfoDescriptionText(string argText) => ForEachLayout(e => e.SetSubInfoText(argText));

    public void SetResultIcon(KRTResultIcons argIcon) => ForEachLayout(e => e.SetResultIcon(argIcon));

    public void InsertTableEntries(KRTResultsData argData) => ForEachLayout(e => e.InsertTableEntries(argData));

    public void SetupButtonOne(string argLabel, Action? argCallback)
    {
        ForEachLayout(e => e.SetButtonOneText(argLabel));
        delOnButtonOnePressed = argCallback;
    }

    /// <summary>Sets up the primary button, which continues to the next game.</summary>
    public void SetupButtonTwo(string argLabel, Action? argCallback)
    {
        ForEachLayout(e => e.SetButtonTwoText(argLabel));
        delOnButtonTwoPressed = argCallback;
    }

    public void SetupPuzzlePieceButton(Action argCallback) => ForEachLayout(e => e.SetupPuzzlePieceButton(argCallback));

    /// <summary>Shows the leaderboard button. If the game ranked on any leaderboard, the button has a badge until it is pressed.</summary>
    public void SetupLeaderboardButton(int argRankedLeaderboards, Action? argCallback, LeaderboardImages argImage)
    {
        ForEachLayout(e => e.SetupLeaderboardButton(argRankedLeaderboards, OnPressed, argImage));

        void OnPressed()
        {
            ForEachLayout(static e => e.ClearLeaderboardButtonBadge());
            argCallback?.Invoke();
        }
    }

    public void SetPuzzlePieceTimerEnabled(bool argEnabled) => ForEachLayout(e => e.SetPuzzlePieceTimerEnabled(argEnabled));

    private void OnButtonOnePressed() => delOnButtonOnePressed?.Invoke();

    private void OnButtonTwoPressed() => delOnButtonTwoPressed?.Invoke();
}
