namespace KRT.UI;

/// <summary>The tabs of the play menu, from left to right.</summary>
public sealed class KRTPlayMenuHeaderConfigData
{
    public List<KRTPlayMenuButtonHeaderData> headerButtonsData = [];

    /// <summary>Of the row's ground, and of the words on a chosen tab.</summary>
    public Color backgroundColor;

    /// <summary>Of the tabs and arrows, and of the words on the others.</summary>
    public Color uiMatchingColor;
}
