namespace KRT.UI.DailyChallenges;

/// <summary>One layout of the trophy room.</summary>
public class KRTTrophyRoomPopupElement : KRTMultiLayoutElementBase
{
    public Transform monthTrophyParent = null!;
    public KRTSelectedTrophyOverview selectedTrophyOverview = null!;
    public Label yearText = null!;
    public Button previousYearButton = null!;
    public Button nextYearButton = null!;
    public Button closeButton = null!;
    public Button helpButton = null!;
    public ScrollView scrollRect = null!;
}
