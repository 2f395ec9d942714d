namespace KRT.UI;

/// <summary>The data of one play menu header button (a tab). Its texts are shown as given, not localized.</summary>
public sealed class KRTPlayMenuButtonHeaderData
{
    /// <summary>The name by which the tab is looked up.</summary>
    public string buttonName = "";

    public string mainText = "";
    public string subText = "";
    public KRTPlayMenuHeaderButtonEndType buttonEndType;
    public bool initiallySelected;
}
