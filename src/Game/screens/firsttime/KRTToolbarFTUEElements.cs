namespace KRT.UI;

/// <summary>One layout of the toolbar FTUE.</summary>
public class KRTToolbarFTUEElements : KRTMultiLayoutElementBase
{
    public Label instructionText = null!;
    public Button targetTouchArea = null!;

    /// <summary>Covers the part of the table where a tap does not toggle the toolbar.</summary>
    public Image darkeningArea = null!;

    public void SetDisplayText(string argText) => instructionText.Text = argText;

    public void SetDarkeningScreenHeight(float argHeight) =>
        darkeningArea.Rect.SizeDelta = darkeningArea.Rect.SizeDelta with { Y = argHeight };

    public void SetAdvanceAreaCallback(Action argAction) => targetTouchArea.Clicked.Set(argAction);
}
