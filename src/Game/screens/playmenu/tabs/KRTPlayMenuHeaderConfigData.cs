namespace KRT.UI;

/// <summary>The configuration of the play menu header: its tabs from left to right, and their colours.</summary>
public sealed class KRTPlayMenuHeaderConfigData
{
    public List<KRTPlayMenuButtonHeaderData> headerButtonsData = [];

    /// <summary>The colour of the row's background and of a selected tab's text.</summary>
    public Color backgroundColor;

    /// <summary>The colour of the tabs, the arrows and the unselected tabs' text.</summary>
    public Color uiMatchingColor;
}
