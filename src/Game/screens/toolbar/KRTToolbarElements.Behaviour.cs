using KRT.Common;

namespace KRT.UI;

public partial class KRTToolbarElements : KRTIHandednessChangedHandler
{
    private KRTHandedness currentHandedness = KRTHandedness.Right;
    private bool shouldPlayButtonBeFlashing;

    /// <summary>Two of the buttons stand elsewhere and have none here.</summary>
    public KRTTextButton? GetToolbarButton(KRTToolbarButtons button) => button switch
    {
        KRTToolbarButtons.Settings => settingsButton,
        KRTToolbarButtons.MoreGames => moreGamesButton,
        KRTToolbarButtons.Help => helpButton,
        KRTToolbarButtons.Goals => goalsButton,
        KRTToolbarButtons.Winning or KRTToolbarButtons.DailyChallenge => null,
        KRTToolbarButtons.Hint => hintButton,
        KRTToolbarButtons.Undo => undoButton,
        KRTToolbarButtons.AutoComplete => autoCompleteButton,
        _ => playButton,
    };

    public void StartPlayButtonGlow()
    {
        shouldPlayButtonBeFlashing = true;
        if (playButton.Interactable)
            playButtonFlasher?.SetFlashing(true, 0.7f, 1.5f, 0.2f);
    }

    public void StopPlayButtonGlow()
    {
        shouldPlayButtonBeFlashing = false;
        playButtonFlasher?.SetFlashing(false);
    }

    public void UpdatePlayButtonFlashing(bool allow)
    {
        if (allow && shouldPlayButtonBeFlashing)
            StartPlayButtonGlow();
        else
            playButtonFlasher?.SetFlashing(false);
    }

    public virtual void HandleHandednessChanged(KRTHandedness argHandedness)
    {
        if (currentHandedness == argHandedness)
            return;
        currentHandedness = argHandedness;
        LeftRightSwap();
    }

    /// <summary>Turns the order of the buttons round.</summary>
    protected virtual void LeftRightSwap()
    {
        List<RectTransform> slots = [.. buttonParent.Object.Children.Where(static c => c.Active).Select(static c => c.Rect)];
        for (int i = 0; i < slots.Count / 2; i++)
        {
            (RectTransform left, RectTransform right) = (slots[i], slots[^(i + 1)]);
            (left.AnchorMin, right.AnchorMin) = (right.AnchorMin, left.AnchorMin);
            (left.AnchorMax, right.AnchorMax) = (right.AnchorMax, left.AnchorMax);
            (left.Pivot, right.Pivot) = (right.Pivot, left.Pivot);
            (left.AnchoredPosition, right.AnchoredPosition) = (right.AnchoredPosition, left.AnchoredPosition);
        }
    }
}
