namespace KRT.Goals;

/// <summary>The color of each goal's number.</summary>
public sealed class KRTGoalColors
{
    public Color goal1Color = Color.White;
    public Color goal2Color = Color.White;
    public Color goal3Color = Color.White;
    public Color goal4Color = Color.White;
}
