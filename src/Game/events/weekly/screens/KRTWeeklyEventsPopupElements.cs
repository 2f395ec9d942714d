/*
 * Holds the widgets of a single layout and passes button clicks on to replaceable events. The
 * controller talks to the widgets through the small setters here, while the map and badge logic
 * works on the same fields. Init connects the buttons; the controller may assign their events
 * before or after that, since they are looked up on each click.
 */
using KRT.Assets;
using KRT.Common;
using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>One layout of the weekly events popup, with a map page and a badge page.</summary>
public partial class KRTWeeklyEventsPopupElements : KRTMultiLayoutElementBase
{
    /// <summary>
    /// These values must match the order of the titles that Init gives to togglePage, and they also
    /// serve as keys for the tab badges.
    /// </summary>
    public const int MAP_PAGE_IND = 0, BADGE_PAGE_IND = 1;

    /// <summary>Moves up to make room for the cross-promotion tray.</summary>
    public RectTransform contentsContainer = null!;

    public KRTToggleGroup togglePage = null!;
    public SceneObject mapPage = null!;
    public SceneObject badgePage = null!;

    // The animation of a newly earned badge flying to its tab.
    public KRTEventBadgeWidget earnedBadgeWidget = null!;
    /// <summary>
    /// The colour it has when Init runs is taken as the full dimming colour.
    /// </summary>
    public Image badgeEarnedDimmerImage = null!;
    public Emitter badgeCompleteConfetti = null!;

    public KRTButton badgePageLeftArrowButton = null!;
    public KRTButton badgePageRightArrowButton = null!;
    public Label badgeScreenYearText = null!;
    public Transform badgeScreenTilesContainer = null!;
    /// <summary>
    /// Used for weeks already viewed; badgeScreenNewTile is for the others.
    /// </summary>
    public Template badgeScreenTile = null!;
    public Template badgeScreenNewTile = null!;
    public SceneObject badgeScreenWithBadgesContainer = null!;
    public SceneObject badgeScreenEmptyContainer = null!;
    public Image badgeScreenEmptyImage = null!;
    public KRTStringBackedTextureAsset badgeScreenEmptyPrevYearTexture = new();
    public KRTStringBackedTextureAsset badgeScreenEmptyCurrYearTexture = new();
    public Label badgeScreenEmptyText = null!;
    public Label textCountdownTimer = null!;
    public KRTSpecialEventsMapController specialEventsMapController = null!;
    public Label locationNameText = null!;
    public KRTTextButton buttonClose = null!;
    public KRTTextButton buttonPlay = null!;

    // The current objective, and the next one that it cross-fades to.
    public CanvasGroup currentDealDescriptionCanvasGroup = null!;
    public Label currentDealNumberLabel = null!;
    public Label currentObjectiveLabel = null!;
    /// <summary>
    /// Hidden by Init and shown only for the move after a win, when its opacity rises as that of
    /// the current description falls.
    /// </summary>
    public CanvasGroup nextDealDescriptionCanvasGroup = null!;
    public Label nextDealNumberLabel = null!;
    public Label nextObjectiveLabel = null!;

    /// <summary>
    /// The setter lets the controller swap in a new event, which drops the earlier handlers.
    /// </summary>
    public KRTEvent onBadgePageLeftArrowButtonClicked { get; set; } = new();

    public KRTEvent onBadgePageRightArrowButtonClicked { get; set; } = new();

    public KRTEvent onButtonCloseClicked { get; set; } = new();

    public KRTEvent onButtonPlayClicked { get; set; } = new();

    /// <summary>
    /// Set is given a lambda and not the event itself, so a handler assigned after Init still
    /// receives the click.
    /// </summary>
    public void SetupCloseButton() => buttonClose.Clicked.Set(() => onButtonCloseClicked.Trigger());

    public void SetupPlayButton() => buttonPlay.Clicked.Set(() => onButtonPlayClicked.Trigger());

    /// <summary>
    /// The callback is assigned, not added, so filling the popup again does not make one toggle
    /// report twice.
    /// </summary>
    public void SetPageToggledCallback(KRTToggleGroup.OnToggleGroupSelectionChanged callback) => togglePage.onSelectionChanged = callback;

    public void SetTimeLeftString(string text) => textCountdownTimer.Text = text;

    public void SetCloseButtonText(string text) => buttonClose.label.Text = text;

    public void SetPlayButtonText(string text) => buttonPlay.label.Text = text;

    public void SetCloseButtonActive(bool active) => buttonClose.Object.Active = active;

    public void SetPlayButtonActive(bool active) => buttonPlay.Object.Active = active;

    /// <summary>
    /// The value replaces Y and is not added to it, so repeated calls on size changes do not push
    /// the content further. X stays as it was.
    /// </summary>
    public void AdjustResultsScreenPositionForCrossPromoTray(float y) =>
        contentsContainer.AnchoredPosition = contentsContainer.AnchoredPosition with { Y = y };
}
