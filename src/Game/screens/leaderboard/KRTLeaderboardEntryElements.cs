namespace KRT.UI;

/// <summary>One row of a leaderboard: rank, name or date, value.</summary>
public class KRTLeaderboardEntryElements : Component
{
    public Image highlightedBackground = null!;
    public Label leftLabel = null!;
    public Label middleLabel = null!;
    public Label rightLabel = null!;
    public KRTStateColors textColors = new();

    public void SetHiglighted(bool argHighlighted)
    {
        highlightedBackground.Object.Active = argHighlighted;
        leftLabel.Color = middleLabel.Color = rightLabel.Color = argHighlighted ? textColors.highlightedColor : textColors.normalColor;
    }

    public void SetLeftLabelText(string argText) => leftLabel.Text = argText;

    public void SetRightLabelText(string argText) => rightLabel.Text = argText;

    /// <summary>Shown as it is typed: names come from strangers.</summary>
    public void SetEntryName(string argName)
    {
        middleLabel.Raw = true;
        middleLabel.Text = argName;
    }
}
