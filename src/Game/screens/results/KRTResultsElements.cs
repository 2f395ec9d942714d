/*
 * Holds the scene objects and settings that make up one results layout, which the class's methods
 * fill and switch on or off. Init must run before the setters, as it hides the optional parts they
 * reveal. Nullable references mark parts that a layout may lack, and the methods using them then
 * skip their work.
 */
using KRT.CrossPromotion;
using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>One layout of the results screen.</summary>
public partial class KRTResultsElements : Component, KRTIMultiLayoutElement
{
    /// <summary>The sections to which a feature can add modular content.</summary>
    public enum ModularContentSection { Top, Header, Stats, Bottom }

    /// <summary>
    /// Before and After place content next to the built-in content; Replacement also hides that
    /// content.
    /// </summary>
    public enum ModularContentPlacement { Before, Replacement, After }

    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;

    /// <summary>The seconds per rotation of a new record's star.</summary>
    public float objectRotationDuration = 60;

    public Label headerLabel = null!;
    public RectTransform contentsContainer = null!;
    public SceneObject leaderboardContainer = null!;
    public Button leaderboardButton = null!;
    public KRTHotSwapImage leaderboardButtonView = null!;
    public Label leaderboardSubheaderLabel = null!;
    public Label subHeaderLabel = null!;
    public Label subHeaderDescriptionLabel = null!;
    public SceneObject subHeaderParentObject = null!;
    public Label[] subHeaderLabelsBlue = [];
    public Label leftColumnTitle = null!;
    public Label rightColumnTitle = null!;
    /// <summary>
    /// The array's length is the largest number of results the layout can show.
    /// </summary>
    public KRTResultsElementsRow[] resultRows = [];
    public KRTTextButton buttonOne = null!;
    public KRTTextButton buttonTwo = null!;
    /// <summary>
    /// May be left null; Init then looks for one on button two.
    /// </summary>
    public KRTImageFlasher? nextDealFlasher;

    /// <summary>One for each of <see cref="KRTResultIcons"/>.</summary>
    public SceneObject[] resultIcons = [];

    public KRTResultsCrownView crownView = null!;
    public Button puzzlePieceButton = null!;
    public Label textCountdownTimer = null!;
    public SceneObject puzzlePieceTimerContainer = null!;
    public SceneObject crossPromoButtonContainer = null!;
    public KRTCrossPromoButton crossPromoButton = null!;
    /// <summary>
    /// When false, StartStarRotation does nothing; values that count up are not affected.
    /// </summary>
    public bool performNewRecordAnimations = true;
    public SceneObject defaultResultsContainer = null!;
    public SceneObject defaultStatsContainer = null!;
    /// <summary>
    /// Null in a layout without an event map, where ConfigureResultsScreenForSpecialEvent leaves
    /// the usual results in place.
    /// </summary>
    public SceneObject? specialEventsResultsContainer;
    public SceneObject specialEventsStatsContainer = null!;
    public KRTSpecialEventsMapController specialEventsMapController = null!;
    public KRTResultsElementsRow[] specialEventsResultRows = [];
    public Label specialEventsMapText = null!;
    public Label specialEventsCountdownTimer = null!;
    public Button? specialEventsMapButton;
    public SceneObject contentTopContainer = null!;
    public SceneObject contentBottomContainer = null!;
    public SceneObject contentHeadersContainer = null!;
    public SceneObject contentStatsContainer = null!;
    /// <summary>
    /// The built-in objects that a replacement hides. The lowest index among the headers also
    /// decides where added header content goes.
    /// </summary>
    public List<SceneObject> embeddedContentHeaders = [];
    public List<SceneObject> embeddedContentStats = [];

    public virtual KRTLayout layoutType { get; set; } = new();
}
