/*
 * Runs the leaderboard view for both leaderboard types and passes content on to its layouts. A
 * Populate method sets the type and the number of tabs, then calls ShowLeaderboardWithIndex, as
 * does a tap on a tab; that method remembers the tab for its type and fills the rows. The
 * remembered tabs are shared by the instances of the view and go through LoadMyData and
 * SaveMyData. Closing by the dimmer or the back button runs the stored close action, and dismissal
 * logs the number of day changes and destroys the object.
 */
using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The leaderboard view, with three tabs: local leaderboards by time scope, or a winning deal's leaderboards by ranking criterion.
/// </summary>
public partial class KRTLeaderboardController : KRTMultiLayoutUI<KRTLeaderboardElements>, KRTIDimmableView, KRTIFullScreenCover
{
    public enum LeaderboardType { Local, WinningDeal }

    /// <summary>
    /// Means that no tab has been chosen yet. It is also the default when storage has no saved
    /// value, so a first start and an unset tab are treated alike.
    /// </summary>
    private const int INVALID_LEADERBOARD_INDEX = -1;
    private const string LAST_WINNING_DEAL_LEADERBOARD_TAB_SHOWN = "LastWinningDealLeaderboardTabShown",
        LAST_LOCAL_LEADERBOARD_TAB_SHOWN = "LastLocalLeaderboardTabShown";

    // Each leaderboard type opens on the tab that was viewed last, even after a restart.
    private static readonly Static<LastTabs> s_lastTabs = new(static () => new LastTabs());

    private Action? closeCB;
    private int numTabs;
    private int selectedLeaderboardIndex = INVALID_LEADERBOARD_INDEX;
    /// <summary>
    /// Counts the steps to other days since the view was shown, not the distinct days: going back
    /// one day and forward again gives 2.
    /// </summary>
    private int leaderboardsChangeCount;

    private sealed class LastTabs
    {
        public int lastSelectedWinningDealLeaderboardIndex = INVALID_LEADERBOARD_INDEX;
        public int lastSelectedLocalLeaderboardIndex = INVALID_LEADERBOARD_INDEX;
    }

    public KRTBackgroundDimmer _dimmer = null!;

    public LeaderboardType leaderboardType { get; private set; }

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => true;

    public virtual bool clickingDimmerDismissesView => true;

    private static LastTabs LastShown => s_lastTabs.Value!;

    public static void LoadMyData(KRTIStorageReader argReader)
    {
        LastShown.lastSelectedWinningDealLeaderboardIndex =
            argReader.GetInt(LAST_WINNING_DEAL_LEADERBOARD_TAB_SHOWN, INVALID_LEADERBOARD_INDEX);
        LastShown.lastSelectedLocalLeaderboardIndex =
            argReader.GetInt(LAST_LOCAL_LEADERBOARD_TAB_SHOWN, INVALID_LEADERBOARD_INDEX);
    }

    public static void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(LAST_WINNING_DEAL_LEADERBOARD_TAB_SHOWN, LastShown.lastSelectedWinningDealLeaderboardIndex);
        argWriter.SetInt(LAST_LOCAL_LEADERBOARD_TAB_SHOWN, LastShown.lastSelectedLocalLeaderboardIndex);
    }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            // Assigned for each layout, so a tab tapped in one layout changes the selection in the
            // others too, through ShowLeaderboardWithIndex.
            e.leaderboardToggle.onSelectionChanged = OnLeaderboardSelectionChanged;
            e.previousLeaderboardButton.targetButton.Clicked.Set(ShowPreviousLeaderboard);
            e.nextLeaderboardButton.targetButton.Clicked.Set(ShowNextLeaderboard);
            e.SetNicknameButtonVisible(true);
        });
    }

    public void SetHeaderText(string argText) => ForEachLayout(e => e.headerLabel.Text = argText);

    public void SetSubHeaderText(string argText) => ForEachLayout(e => e.subHeaderLabel.Text = argText);

    public void SetEmptyLeaderboardMessage(string argText) => ForEachLayout(e => e.emptyMessageLabel.Text = argText);

    public void SetCloseButtonText(string argText) => ForEachLayout(e => e.closeButton.label.Text = argText);

    public void HideEntryViews(bool argShowEmptyMessage) => ForEachLayout(e => e.HideEntryViews(argShowEmptyMessage));

    public void SetOnCloseButtonPressed(Action argAction)
    {
        // Kept as well as added to the buttons, because the dimmer and the back button close the
        // view without a click on the close button.
        closeCB = argAction;
        ForEachLayout(e => e.closeButton.Clicked.Add(argAction));
    }

    /// <summary>Fills the view with the local leaderboard of one type: the player's own best games.</summary>
    public void PopulateWithLocalLeaderboard(int argType, IReadOnlyList<string> argTabNames)
    {
        leaderboardType = LeaderboardType.Local;
        numTabs = argTabNames.Count;
        ForEachLayout(e => e.PopulateWithLocalLeaderboard(argType, argTabNames));
        int last = LastShown.lastSelectedLocalLeaderboardIndex;
        // Without a remembered tab the first one opens, whereas winning deals start in the middle.
        // A remembered 2 with two tabs becomes 1; at least one tab is required for the clamp.
        ShowLeaderboardWithIndex(last == INVALID_LEADERBOARD_INDEX ? 0 : Math.Clamp(last, 0, numTabs - 1));
        // Has to stay last: the layouts badge their tabs only while there are unviewed entries.
        KRTLocalLeaderboardsManager.instance.MarkAllEntriesAsViewed();
    }

    public void ShowLeaderboardWithIndex(int argIndex)
    {
        // Set before the layouts activate their toggles, so that a change event raised by that
        // finds the same index and is ignored instead of starting over.
        selectedLeaderboardIndex = argIndex;
        if (leaderboardType == LeaderboardType.Local)
        {
            LastShown.lastSelectedLocalLeaderboardIndex = argIndex;
            ForEachLayout(e => e.SetLocalLeaderboardSelection(argIndex));
        }
        else
        {
            LastShown.lastSelectedWinningDealLeaderboardIndex = argIndex;
            // Takes a detour through the text atlas, so the layouts may change later than this
            // call, unlike in the local case.
            ShowWinningDealLeaderboard(argIndex);
        }
    }

    public virtual void ViewWillBeShown() => leaderboardsChangeCount = 0;

    public virtual void ViewWasDismissed()
    {
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, "LeaderboardClosed",
            new() { ["leaderboard_days"] = leaderboardsChangeCount.ToString(System.Globalization.CultureInfo.InvariantCulture) });
        // The object is gone after dismissal, so the view has to be created anew to be shown
        // again.
        Object.Destroy();
    }

    public virtual void ViewDismissedByClickingDimmer() => Close();

    public virtual bool HandleBackButtonPressed()
    {
        // Reports the press as handled even if the close action has already run.
        Close();
        return true;
    }

    private void Close()
    {
        // Cleared before it is invoked, so that a second back press, or one made from within the
        // action, does nothing until a new action is set.
        Action? close = closeCB;
        closeCB = null;
        close?.Invoke();
    }

    private void OnLeaderboardSelectionChanged(int argIndex)
    {
        if (argIndex == selectedLeaderboardIndex)
            return;
        // The first selection is not a tap by the player and therefore makes no sound.
        if (selectedLeaderboardIndex != INVALID_LEADERBOARD_INDEX)
            KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
        ShowLeaderboardWithIndex(argIndex);
    }
}
