namespace KRT.UI;

/// <summary>One layout of the leaderboard.</summary>
public class KRTLeaderboardElements : KRTMultiLayoutElementBase
{
    public Template entryTemplate = null!;
    public Label headerLabel = null!;
    public Label subHeaderLabel = null!;
    public KRTButtonVisualDisable previousLeaderboardButton = null!;
    public KRTButtonVisualDisable nextLeaderboardButton = null!;
    public SceneObject? smhtwButtonContainer;
    public KRTTextButton smhtwButton = null!;
    public KRTToggleGroup leaderboardToggle = null!;
    public SceneObject personalBestParent = null!;
    public Label personalBestHeader = null!;
    public Label personalBestValueLabel = null!;
    public SceneObject smallerHeaderDivider = null!;
    public ScrollView entryScrollView = null!;
    public RectTransform entryContainer = null!;
    public Label emptyMessageLabel = null!;
    public SceneObject footerTextContainer = null!;
    public Label footerText = null!;
    public KRTTextButton closeButton = null!;
    public KRTTextButton nicknameButton = null!;
}
