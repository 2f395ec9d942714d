namespace KRT.UI.DailyChallenges;

/// <summary>One layout of the daily challenges.</summary>
public class KRTDailyChallengesElements : KRTMultiLayoutElementBase
{
    public Label headerLabel = null!;
    public KRTButtonVisualDisable previousMonthButton = null!;
    public KRTButtonVisualDisable nextMonthButton = null!;

    /// <summary>A flick here changes the month.</summary>
    public PointerListener draggableCalendarRegion = null!;

    public float changeMonthDragThreshold = 40;
    public KRTDailyChallengesCalendarView calendar = null!;
    public KRTThemedDailyChallengeUI? themedElements;
    public Label totalCrownsEarnedLabel = null!;
    public KRTTrophyMeterView trophyMeter = null!;
    public Label todayLabel = null!;
    public Label dateLabel = null!;
    public Label solvedStateLabel = null!;
    public Color solvedOnTimeLabelColor = Color.White;

    /// <summary>One picture for each state of a day.</summary>
    public KRTHotSwapImage solvedIcon = null!;

    public Toggle notificationsToggle = null!;
    public KRTTextButton playButton = null!;
    public SceneObject playButtonParent = null!;
    public KRTTextButton advancePlayButton = null!;
    public SceneObject advancePlayButtonParent = null!;
    public Button doneButton = null!;
    public Button helpButton = null!;
    public Button leaderboardButton = null!;
}
