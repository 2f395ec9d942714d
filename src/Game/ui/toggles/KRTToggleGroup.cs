namespace KRT.UI;

/// <summary>A row of toggles made from texts, of which exactly one is on.</summary>
public class KRTToggleGroup : Component
{
    public KRTToggle leftEndToggle = null!;
    public KRTToggle? middleToggle;
    public KRTToggle rightEndToggle = null!;

    /// <summary>Makes one more toggle for the middle when there are more than three texts.</summary>
    public Template? furtherToggle;
}
