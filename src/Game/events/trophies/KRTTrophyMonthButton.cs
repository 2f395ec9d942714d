namespace KRT.UI.DailyChallenges;

/// <summary>The tile of one month.</summary>
public class KRTTrophyMonthButton : Component
{
    public Button button = null!;
    public Label monthTitle = null!;
    public Label crownCount = null!;
    public Image headerBackground = null!;
    public KRTHotSwapImage trophyImageBank = null!;
    public KRTTrophyMonthView trophyView = null!;
    public Image trophy = null!;
    public KRTHotSwapImage backgroundSelectedImageBank = null!;
    public ColorStates crownTextColor = new();
    public ColorStates headerTextColor = new();
    public ColorStates trophyColors = new();
}
