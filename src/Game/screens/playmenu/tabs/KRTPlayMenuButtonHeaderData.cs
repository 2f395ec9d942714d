namespace KRT.UI;

/// <summary>One tab of the play menu. Its texts are shown as they stand.</summary>
public sealed class KRTPlayMenuButtonHeaderData
{
    /// <summary>Tabs are found by it.</summary>
    public string buttonName = "";

    public string mainText = "";
    public string subText = "";
    public KRTPlayMenuHeaderButtonEndType buttonEndType;
    public bool initiallySelected;
}
