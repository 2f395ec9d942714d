/*
 * Fills one layout with local leaderboards and provides the rows, badges, navigation and scrolling
 * that winning deals use too. PopulateWithLocalLeaderboard stores the type and prepares the tabs;
 * SetLocalLeaderboardSelection then looks up the board for a tab and fills it. Filling follows one
 * pattern: ShowRow for the indexes from 0 up, HideEntriesFrom for the rest, then ResetScrollView.
 * Rows are created on demand and kept in a list for reuse, so switching tabs changes their content
 * and visibility rather than their number, unless more are needed.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the leaderboard.</summary>
public partial class KRTLeaderboardElements : KRTMultiLayoutElementBase
{
    private const int LOCAL_LEADERBOARD_ALL_TIME_TOGGLE_INDEX = 0, LOCAL_LEADERBOARD_MONTH_TOGGLE_INDEX = 1,
        LOCAL_LEADERBOARD_WEEK_TOGGLE_INDEX = 2;
    /// <summary>
    /// Serves as the number of rows shown and as the size from which a leaderboard counts as full
    /// for badging.
    /// </summary>
    private const int NUM_LOCAL_ENTRIES = 10;

    // A tolerance: saved dates lose their fractional seconds, and the entry is added a moment after the win's time is recorded.
    private const double JUST_WON_SECONDS = 5;

    /// <summary>
    /// The position in this list is the rank minus one. Rows are added but not removed, so surplus
    /// ones are merely inactive.
    /// </summary>
    private readonly List<KRTLeaderboardEntryElements> entries = [];
    /// <summary>
    /// Remembered so that ClearToggleBadges can destroy them before new ones are attached.
    /// </summary>
    private readonly List<KRTBadge> toggleBadges = [];
    private int localLeaderboardType;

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

    /// <summary>The labels for the player's time and for the best time.</summary>
    public Label[] footerText = [];

    public KRTTextButton closeButton = null!;
    public KRTTextButton nicknameButton = null!;

    /// <summary>
    /// An index other than month or week gives the all-time board. The result can be null, which
    /// callers treat as an empty leaderboard.
    /// </summary>
    public static KRTLocalLeaderboard? GetLocalLeaderboardForIndex(int argType, int argIndex) =>
        KRTLocalLeaderboardsManager.instance.GetLeaderboard(argType, argIndex switch
        {
            LOCAL_LEADERBOARD_MONTH_TOGGLE_INDEX => KRTLocalLeaderboard.TimeScope.Month,
            LOCAL_LEADERBOARD_WEEK_TOGGLE_INDEX => KRTLocalLeaderboard.TimeScope.Week,
            _ => KRTLocalLeaderboard.TimeScope.AllTime,
        });

    public void SetNicknameButtonVisible(bool argVisible) => nicknameButton.Object.Active = argVisible;

    public void PopulateWithLocalLeaderboard(int argType, IReadOnlyList<string> argTabNames)
    {
        localLeaderboardType = argType;
        ShowNavigation(false);
        leaderboardToggle.Populate(argTabNames, 0);
        // Needs the type and the toggles set above, since it looks up a board per toggle and
        // attaches badges to them.
        HandleLocalLeaderboardBadging();
        SetNicknameButtonVisible(false);
    }

    public void SetLocalLeaderboardSelection(int argIndex)
    {
        leaderboardToggle.SetToggleActive(argIndex);
        if (GetLocalLeaderboardForIndex(localLeaderboardType, argIndex) is { } board)
            PopulateWithLocalLeaderboard(board);
        else
            HideEntryViews(true);
    }

    public void HideEntryViews(bool argShowEmptyMessage) => HideEntriesFrom(0, argShowEmptyMessage);

    protected override void OnCreate()
    {
        base.OnCreate();
        KRTGameManagerBase.instance.FrameRateLimiterObserveScrollRect(entryScrollView);
    }

    private void PopulateWithLocalLeaderboard(KRTLocalLeaderboard board)
    {
        board.ClearExtraEntries();
        // Counted after the extra entries are cleared. With 7 entries, rows 0 to 6 are filled and
        // hiding starts at 7.
        int count = Math.Min(NUM_LOCAL_ENTRIES, board.Count);
        for (int i = 0; i < count; i++)
        {
            KRTLocalLeaderboardEntry entry = board[i]!;
            // Highlights by time of winning, as local entries are the player's own and carry no
            // name; the date takes the name's place.
            KRTLeaderboardEntryElements row = ShowRow(i, IsEntryFromGameJustWon(entry));
            row.SetEntryName(entry.date.ToString("d", KRTLocalization.currentCulture), null);
            row.SetRightLabelText(entry.score.ToDelimitedString());
        }
        HideEntriesFrom(count, count == 0);
        smallerHeaderDivider.Active = true;
        personalBestParent.Active = footerTextContainer.Active = false;
        ResetScrollView();
    }

    // Badges the tabs that contain the game just won, but only for full leaderboards, where an entry is notable.
    private void HandleLocalLeaderboardBadging()
    {
        ClearToggleBadges();
        if (!KRTLocalLeaderboardsManager.instance.hasUnviewedEntries)
            return;
        // Only toggles in use are visited. The count check comes first, so that reading the first
        // ten entries stays within the board.
        for (int tab = 0; tab < leaderboardToggle.GetActiveToggleSize; tab++)
        {
            if (GetLocalLeaderboardForIndex(localLeaderboardType, tab) is { Count: >= NUM_LOCAL_ENTRIES } board &&
                Enumerable.Range(0, NUM_LOCAL_ENTRIES).Any(i => IsEntryFromGameJustWon(board[i]!)))
                BadgeToggleAtIndex(tab);
        }
    }

    /// <summary>
    /// Compares in both directions: a win at 12:00:00.8 saved as 12:00:00 differs by 0.8 seconds
    /// and matches, while 5 seconds or more do not. Without a recorded win nothing matches.
    /// </summary>
    private static bool IsEntryFromGameJustWon(KRTLocalLeaderboardEntry entry) =>
        KRTGameLogic.instance.currGameWonDateTime is { } won && Math.Abs((entry.date - won).TotalSeconds) < JUST_WON_SECONDS;

    private void BadgeToggleAtIndex(int index)
    {
        // A missing toggle or a failed attachment is skipped, so the list holds only real badges.
        if (leaderboardToggle.GetToggleAtIndex(index) is { } toggle && KRTBadge.Attach(toggle) is { } badge)
            toggleBadges.Add(badge);
    }

    private void ClearToggleBadges()
    {
        foreach (KRTBadge badge in toggleBadges)
            badge.Object.Destroy();
        toggleBadges.Clear();
    }

    private KRTLeaderboardEntryElements ShowRow(int index, bool highlighted)
    {
        // Callers go up from index 0 without gaps, so a missing row is the next one to append and
        // lands at its own index. Skipping an index would break this.
        KRTLeaderboardEntryElements row = index < entries.Count ? entries[index] : CreateEntryView();
        // A reused row may have been hidden by a shorter leaderboard, so it is activated and its
        // highlight set anew.
        row.Object.Active = true;
        row.SetHiglighted(highlighted);
        row.SetLeftLabelText(KRTLocalization.Get(LocKey.KRT.LEADERBOARD_RANK, index + 1));
        return row;
    }

    private KRTLeaderboardEntryElements CreateEntryView()
    {
        KRTLeaderboardEntryElements row = entryTemplate.Create<KRTLeaderboardEntryElements>(entryContainer.Object);
        entries.Add(row);
        return row;
    }

    private void HideEntriesFrom(int first, bool showEmptyMessage)
    {
        // With 10 rows and first = 3, rows 3 to 9 are hidden and the container stays; with first =
        // 0 the container goes as well.
        for (int i = first; i < entries.Count; i++)
            entries[i].Object.Active = false;
        emptyMessageLabel.Object.Active = showEmptyMessage;
        // An empty container would still draw its corners.
        entryContainer.Object.Active = first > 0;
    }

    private void ShowNavigation(bool show) =>
        previousLeaderboardButton.targetButton.Object.Active = nextLeaderboardButton.targetButton.Object.Active = show;

    // The rows have no size until the next layout pass.
    private void ResetScrollView()
    {
        // An inactive layout is left alone.
        if (!Object.Active)
            return;
        Engine.NextFrame(() =>
        {
            // The view may have been destroyed by the time the next frame comes, so it is checked
            // again before use.
            if (entryScrollView.Live() is { } view)
                view.Position = Vector2.UnitY;
        });
    }
}
