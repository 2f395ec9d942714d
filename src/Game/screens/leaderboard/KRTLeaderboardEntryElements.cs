/*
 * Fills one leaderboard row through setters that write straight to its labels and images. The
 * middle column has two alternative renderers, a text label and a sprite, and SetEntryName picks
 * between them by whether it gets an atlas. Highlighting is separate from the content: it tints
 * both, so the colour holds whichever is in use.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>One row of a leaderboard: rank, name or date, value.</summary>
public class KRTLeaderboardEntryElements : Component
{
    public Image highlightedBackground = null!;
    public Label leftLabel = null!;
    public Label middleLabel = null!;
    public Label rightLabel = null!;
    public KRTWinningDealLeaderboardAliasRenderer aliasRenderer = null!;
    public KRTStateColors textColors = new();

    public void SetHiglighted(bool argHighlighted)
    {
        highlightedBackground.Object.Active = argHighlighted;
        Color color = argHighlighted ? textColors.highlightedColor : textColors.normalColor;
        leftLabel.Color = middleLabel.Color = rightLabel.Color = aliasRenderer.image.Color = color;
    }

    public void SetLeftLabelText(string argText) => leftLabel.Text = argText;

    public void SetRightLabelText(string argText) => rightLabel.Text = argText;

    /// <summary>Shows the name's sprite from the atlas. Without an atlas it shows the name as raw text.</summary>
    public void SetEntryName(string argName, KRTNativeTextAtlas? argAtlas)
    {
        middleLabel.Object.Active = argAtlas is null;
        // Hidden before the lookup, so a name that the atlas lacks leaves the middle column empty,
        // with only the warning to tell of it.
        aliasRenderer.Hide();
        if (argAtlas is null)
        {
            middleLabel.Raw = true;
            middleLabel.Text = argName;
        }
        else if (argAtlas.Sprites.TryGetValue(argName, out KRTAtlasSprite? sprite))
        {
            aliasRenderer.Show(sprite);
        }
        else
        {
            Log.Warning($"The leaderboard username alias atlas does not contain expected sprite: {argName}");
        }
    }
}
