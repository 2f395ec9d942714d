/*
 * Gives the rest of the game one place to ask for screens, with virtual methods that a subclass
 * can override. Many bodies here are empty or return null, zero or false, and several that take a
 * callback run it, at once or in the next frame, so that the game goes on without a screen. The
 * one thing tracked from frame to frame is the window size: a resize sets a flag, and DoUpdate
 * turns it into an event.
 */
using KRT.Common;
using KRT.Core;
using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>The screens over the table. This form has none: it only says how the window lies, and answers every question with the way on.</summary>
public partial class KRTUIManager : KRTSingletonManagerBehaviour<KRTUIManager>
{
    /// <summary>
    /// Set by the resize handler and cleared in DoUpdate, so three resizes between two updates
    /// still fire one event.
    /// </summary>
    private bool _sizeChanged;

    /// <summary>
    /// Built anew from the window at each read, so a stored copy does not follow a later rotation
    /// or resize.
    /// </summary>
    public static KRTLayout currentLayout => new()
    {
        device = Window.IsTablet ? KRTLayout.LayoutDevices.Tablet : KRTLayout.LayoutDevices.Phone,
        orientation = Window.IsPortrait ? KRTLayout.LayoutOrientations.Portrait : KRTLayout.LayoutOrientations.Landscape,
    };

    /// <summary>Fires in the frame after the window has taken another size.</summary>
    public KRTEvent DelHandleScreenSizeChanged { get; set; } = new();

    public List<KRTIPresentableUIView> displayedViews { get; } = [];

    /// <summary>
    /// Null until a value is set, as are the header and toolbars below, so callers have to check.
    /// </summary>
    public KRTToastManager? toastManager { get; protected set; }

    public KRTHeaderController? inGameHeader { get; protected set; }

    public KRTToolbarController? toolBar { get; protected set; }

    public KRTSpecialEventToolbarController? specialEventToolbar { get; protected set; }

    public virtual float quickVictoryCardAnimationDelay => 0;

    public override void DoFirstUpdate() => Window.Resized.Add(() => _sizeChanged = true);

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!_sizeChanged)
            return;
        // Cleared before the event fires, so that a resize caused by a listener sets it again and
        // is handled in the next update instead of being lost.
        _sizeChanged = false;
        DelHandleScreenSizeChanged.Trigger();
    }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    /// <summary>Whether a view comes or goes.</summary>
    public virtual bool IsViewAnimating() => false;

    /// <summary>Offers the back key to the top view; says whether it was taken.</summary>
    public virtual bool OnAndroidBackButtonPressed() => false;

    public bool WillAnyViewBeShowing() => displayedViews.Count > 0;

    /// <summary>
    /// Matches by type test, so a view of a class derived from T counts, and T may also be an
    /// interface.
    /// </summary>
    public bool IsShowingUI<T>() where T : class => displayedViews.Exists(static view => view is T);

    public virtual void DismissAllViewsImmediately() { }

    public virtual KRTMessageBoxController CreateMessageBox() => new();

    /// <summary>Nobody can be asked: the box takes the answer that leads on.</summary>
    public virtual void ShowMessageBox(KRTMessageBoxController box) => Engine.NextFrame(box.Answer);

    public void ShowMessageBox(KRTMessageBoxController box, string popupName)
    {
        // Goes through the virtual overload, so an override of that one also serves calls with a
        // popup name. The analytics event is skipped when there is no manager.
        ShowMessageBox(box);
        KRTAnalyticsManager.instance?.FirePopupShownEvent(popupName);
    }

    public virtual void ShowSettingsMenu() { }

    public virtual void ShowGoalsUI() { }

    /// <summary>Says that a chosen background is gone and the usual one is back.</summary>
    public virtual void ShowCustomizationOptionsReset() { }

    public virtual KRTMessageBoxController CreateWeeklyEventSoftFailMessageBox(string popupName) => CreateMessageBox();

    public virtual void ShowWeeklyEventObjectiveFailedPopup() { }

    /// <summary>
    /// Reports the popup as closed at once, before this method returns, so the caller must be ready
    /// for onClosed by then.
    /// </summary>
    public virtual void ShowWeeklyEventsGameWonPopup(Action onShown, Action onClosed) => onClosed();

    public virtual int StartLoading(float delay, bool cancellable, Action onCancel) => 0;

    public virtual void StopLoading(int operation) { }

    public virtual void ShowHUD(bool show) { }

    public virtual void SetUIForAfterGame() { }

    public virtual void SetToolbarShowing(bool show) { }

    public virtual void UpdateAutoCompleteToolbarButtonVisibility() { }

    public virtual void FadeTableauBackgrounds(bool show) { }

    /// <summary>
    /// Null means that there are no controls, and callers have to allow for it.
    /// </summary>
    public virtual KRTReplayController? ShowReplayControls() => null;

    public virtual void HideReplayControls() { }

    public virtual KRTResultsController ShowResultsUI(bool newRecordAnimations, Action onShown)
    {
        var screen = new KRTResultsController();
        Engine.NextFrame(onShown);
        // Waits for the next frame so that the caller gets the returned screen first and can still
        // set GoOn on it. GoOn is read only when the queued call runs, and nothing happens if it
        // is unset.
        Engine.NextFrame(() => screen.GoOn?.Invoke());
        return screen;
    }

    public virtual void DismissResultsUI() { }

    /// <summary>There is no menu to choose from: the next game is dealt.</summary>
    public virtual void ShowPlayMenu(Action? onShown = null) => Engine.NextFrame(() => KRTGameLogic.instance?.DealNextGame());

    public virtual void ShowDailyChallengesUI() { }

    public virtual void DismissDailyChallengesUI() { }

    public virtual void ShowDailyChallengeNetworkUnavailableMessage(Action onNoDeal, Action onRandomDeal) { }

    public virtual void ShowDailyChallengeToast() { }

    public virtual void ShowSpecialEventsUI(KRTSpecialEventData data) { }

    public virtual void ShowSpecialEventSouvenirPopup(KRTSpecialEventData data) { }

    public virtual void ShowPuzzleGallery(string source) { }

    public virtual void ShowWinningAnimationCollectionNewFeaturePrompt() { }

    public virtual void OnWinningDealsLeaderboardButtonPressed(KRTDealBase deal, bool showSolutionButton) { }

    public virtual string GetLeaderboardSubHeader(KRTDealBase deal) => "";

    /// <summary>
    /// Gives the orientation alone, with no part for the device.
    /// </summary>
    public virtual string GetCurrentDeviceAndOrientationString() => Window.IsPortrait ? "portrait" : "landscape";

    public virtual bool ShouldUseQuickVictoryAnimation() => false;

    /// <summary>
    /// Null stands for no sequence, here and in the three methods below, so callers must check
    /// before they play one.
    /// </summary>
    public virtual KRTIWinningSequence? CreateVictorySequence(string header, string subHeader, bool newRecord) => null;

    public virtual KRTIWinningSequence? CreateExperienceVictorySequence(
        uint points, bool hasExtraBonus, bool hideBarAtEnd, KRTGameWonResult result) => null;

    public virtual KRTIWinningSequence? CreateCrownVictorySequence(KRTDealBase deal) => null;

    public virtual KRTIWinningSequence? CreateTrophyVictorySequence(KRTDealBase deal) => null;

    /// <summary>Whether toolbar or header lie over a point of the window.</summary>
    public virtual bool IsScreenPointBlockedByUI(Vector2 screenPoint) => false;

    /// <summary>In canvas units.</summary>
    public virtual float GetBottomBarHeight() => 200;
}
