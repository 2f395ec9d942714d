/*
 * Maps views to the templates they are built from. A field holds a path under "screens/", built by
 * Screen; the template itself is read when a caller such as KRTUIManager runs LoadFromResources on
 * the field and creates the view from the result. The fields are public and writable, so a game
 * can point a view at another template by assigning its field before that view is first created.
 * GetSubDefinition is the hook through which a subclass offers the definitions of a single
 * feature.
 */
using KRT.Assets;

namespace KRT.UI;

/// <summary>The paths of the views' templates. Each is loaded lazily, when its view is first needed.</summary>
public class KRTLazyLoadingDefinitions
{
    public KRTStringBackedSceneObjectAsset defaultToolbarPath = Screen("toolbar");
    public KRTStringBackedSceneObjectAsset defaultHeaderPath = Screen("header");
    public KRTStringBackedSceneObjectAsset loadingScreenBackgroundDummy = Screen("loading-screen-background");
    /// <summary>
    /// Loaded by CreateDailyChallengesMenu when there is no live calendar; if the load gives null,
    /// the calendar is not opened.
    /// </summary>
    public KRTStringBackedSceneObjectAsset dailyChallengesMainMenuPath = Screen("daily-challenges");
    public KRTStringBackedSceneObjectAsset smhtwPath = Screen("replay-controls");
    /// <summary>
    /// Loaded by CreateTrophyRoom; if the load gives null, ShowTrophyRoom returns without showing
    /// anything.
    /// </summary>
    public KRTStringBackedSceneObjectAsset trophyRoomPopupPath = Screen("trophy-room");
    /// <summary>
    /// Goes through InstantiateMultiLayoutUI instead of a direct LoadFromResources, and a null
    /// result there means that no help is shown.
    /// </summary>
    public KRTStringBackedSceneObjectAsset dailyChallengeFTUEPath = Screen("daily-challenge-help");
    public KRTStringBackedSceneObjectAsset leaderboardPath = Screen("leaderboard");
    public KRTStringBackedSceneObjectAsset nickNamePromptPath = Screen("nickname");
    /// <summary>
    /// Template names need not match field names: themes load from "screens/looks", and special
    /// events from "screens/travel". Check both names when renaming either.
    /// </summary>
    public KRTStringBackedSceneObjectAsset themesPath = Screen("looks");
    public KRTStringBackedSceneObjectAsset customizePreviewPath = Screen("looks-preview");
    public KRTStringBackedSceneObjectAsset customImagePickerPreviewPath = Screen("photo-preview");
    public KRTStringBackedSceneObjectAsset customImageRepositionerPath = Screen("photo-framing");
    public KRTStringBackedSceneObjectAsset listViewControllerPath = Screen("list-menu");
    public KRTStringBackedSceneObjectAsset winningDealsSettingMenuPath = Screen("winning-deals");
    public KRTStringBackedSceneObjectAsset textBlockMenuPath = Screen("text-block-menu");
    public KRTStringBackedSceneObjectAsset premiumThemeSelectorPath = Screen("theme-sets");
    public KRTStringBackedSceneObjectAsset progressionBarPath = Screen("progression-bar");
    public KRTStringBackedSceneObjectAsset levelUpPath = Screen("level-up");
    public KRTStringBackedSceneObjectAsset genderPickerPath = Screen("gender-picker");
    public KRTStringBackedSceneObjectAsset goalsMainMenuPath = Screen("goals");
    public KRTStringBackedSceneObjectAsset goalsTutorialPopupPath = Screen("goals-tutorial");

    /// <summary>The goals menu with a fourth slot.</summary>
    public KRTStringBackedSceneObjectAsset premiumGoalsMainMenuPath = Screen("goals-four");

    public KRTStringBackedSceneObjectAsset ftueHeaderOverlayPath = Screen("header-overlay");
    public KRTStringBackedSceneObjectAsset tutorialViewPath = Screen("how-to-play");
    public KRTStringBackedSceneObjectAsset puzzleViewTemplate = Screen("puzzle");
    public KRTStringBackedSceneObjectAsset puzzleGalleryTemplate = Screen("puzzle-gallery");
    public KRTStringBackedSceneObjectAsset puzzleDetailTemplate = Screen("puzzle-detail");
    public KRTStringBackedSceneObjectAsset specialEventsPath = Screen("travel");
    public KRTStringBackedSceneObjectAsset specialEventToolbarPath = Screen("travel-button");
    public KRTStringBackedSceneObjectAsset specialEventsMessagePopupPath = Screen("travel-news");
    public KRTStringBackedSceneObjectAsset weeklyEventPath = Screen("weekly-events");
    public KRTStringBackedSceneObjectAsset weeklyEventPlayfieldButtonPath = Screen("weekly-event-button");
    public KRTStringBackedSceneObjectAsset weeklyEventNewEventPromptPath = Screen("weekly-event-prompt");
    public KRTStringBackedSceneObjectAsset winningAnimationCollectionMenuPath = Screen("show-collection");
    public KRTStringBackedSceneObjectAsset winningAnimationCollectionPopupPath = Screen("show-found");
    /// <summary>
    /// The template must exist whenever there is a cross-promotion manager, as the tray is created
    /// straight from the loaded result.
    /// </summary>
    public KRTStringBackedSceneObjectAsset resultsScreenCrossPromoTrayPath = Screen("promotion-tray");
    public KRTStringBackedSceneObjectAsset debugInputDialog = Screen("debug-input");
    public KRTStringBackedSceneObjectAsset debugLogViewPath = Screen("debug-log");
    public KRTStringBackedSceneObjectAsset scrollViewPath = Screen("text-scroll-view");
    public KRTStringBackedSceneObjectAsset frameReportTool = Screen("frame-report");
    public KRTStringBackedSceneObjectAsset debugWinningAnimationsControllerPath = Screen("debug-animations");

    /// <summary>Returns the definitions of one feature, or null if the game has none for it.</summary>
    public virtual T? GetSubDefinition<T>() where T : class => null;

    /// <summary>
    /// Keeps the folder in one place: Screen("toolbar") gives the path "screens/toolbar". It has to
    /// be static, because field initializers cannot call instance methods.
    /// </summary>
    protected static KRTStringBackedSceneObjectAsset Screen(string name) => new("screens/" + name);
}
