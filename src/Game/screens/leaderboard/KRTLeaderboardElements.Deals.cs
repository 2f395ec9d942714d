/*
 * Fills one layout with the three leaderboards of a winning deal: first play, score and moves.
 * SetUpForWinningDeals stores the headers and aliases, PopulateWithWinningDeal stores the deal and
 * updates badges and day buttons, and SetWinningDealLeaderboardSelection fills the rows of one
 * tab, in that order. The result of the game just won, if it was this deal, takes precedence over
 * the player's entry in the personal best line. What a value shows, be it score, time or moves,
 * follows from the board's sortedValue and not from the tab.
 */
using KRT.Common;
using KRT.Localization;
using KRT.WinningDeals;

namespace KRT.UI;

// The leaderboards of a single winning deal.
public partial class KRTLeaderboardElements
{
    /// <summary>
    /// The tab names and the headers passed to SetUpForWinningDeals must be in this order, since
    /// both are addressed by these indexes.
    /// </summary>
    private const int WINNING_DEAL_FIRST_PLAY_TOGGLE_INDEX = 0, WINNING_DEAL_SCORE_TOGGLE_INDEX = 1, WINNING_DEAL_MOVES_TOGGLE_INDEX = 2;

    private IReadOnlyList<string> yourBestHeaders = [], userAliases = [];
    private string anonymousAlias = "";
    private KRTDealBase? displayedDeal;

    /// <summary>
    /// Returns null for an index outside the three tabs, and also when the deal has no such
    /// leaderboard; callers treat both as empty.
    /// </summary>
    public static KRTWinDealLeaderboard? GetWinningDealLeaderboardForIndex(KRTDealBase argDeal, int argIndex) => argIndex switch
    {
        WINNING_DEAL_FIRST_PLAY_TOGGLE_INDEX => argDeal.firstPlayLeaderboard,
        WINNING_DEAL_SCORE_TOGGLE_INDEX => argDeal.scoreLeaderboard,
        WINNING_DEAL_MOVES_TOGGLE_INDEX => argDeal.movesLeaderboard,
        _ => null,
    };

    public static string GetAnonymousUserLabel() => KRTLocalization.Get(LocKey.KRT.ANONYMOUS);

    public void SetUpForWinningDeals(
        IReadOnlyList<string> argTabNames, IReadOnlyList<string> argYourBestHeaders,
        IReadOnlyList<string> argUserAliases, string argAnonymousAlias)
    {
        yourBestHeaders = argYourBestHeaders;
        userAliases = argUserAliases;
        anonymousAlias = argAnonymousAlias;
        leaderboardToggle.Populate(argTabNames, 0);
    }

    public void PopulateWithWinningDeal(KRTDealBase argDeal)
    {
        displayedDeal = argDeal;
        // Removes the badges of the deal shown before, as the same toggles are used for the next
        // one.
        ClearToggleBadges();
        ShowNavigation(ShouldShowLeaderboardNavigationButtons());
        UpdateLeaderboardNavigationButtons();
        // Badges need a win on this very deal whose leaderboard was not yet viewed. After viewing,
        // or for another day's deal, the tabs stay plain.
        if (GetResultIfJustWon() is not { hasViewedLeaderboard: false, winningDealLeaderboardResults: { } ranks })
            return;
        if (ranks.newBestFirstPlay)
            BadgeToggleAtIndex(WINNING_DEAL_FIRST_PLAY_TOGGLE_INDEX);
        if (ranks.newBestScore)
            BadgeToggleAtIndex(WINNING_DEAL_SCORE_TOGGLE_INDEX);
        if (ranks.newBestMoves)
            BadgeToggleAtIndex(WINNING_DEAL_MOVES_TOGGLE_INDEX);
    }

    public bool ShouldShowLeaderboardNavigationButtons() => displayedDeal is { type: KRTDealBase.Type.Daily };

    public void SetWinningDealLeaderboardSelection(int argIndex, KRTNativeTextAtlas? argAtlas)
    {
        leaderboardToggle.SetToggleActive(argIndex);
        if (displayedDeal is { } deal && GetWinningDealLeaderboardForIndex(deal, argIndex) is { } board)
            PopulateWithWinningDealLeaderboard(board, argIndex, argAtlas);
        else
            HideEntryViews(true);
    }

    private void PopulateWithWinningDealLeaderboard(KRTWinDealLeaderboard board, int tab, KRTNativeTextAtlas? atlas)
    {
        // The smaller number wins: 14 entries on a board with 10 slots give 10 rows, and 4 entries
        // give 4. If the player's index is not among those rows, none is highlighted.
        int own = board.GetPlayerEntryIndex(userAliases), count = Math.Min(board.numSlots, board.entries.Count);
        for (int i = 0; i < count; i++)
        {
            KRTWinDealLeaderboardEntry entry = board.entries[i];
            KRTLeaderboardEntryElements row = ShowRow(i, i == own);
            row.SetEntryName(NameOf(KRTWinDealLeaderboardEntry.GetSanitizedNicknameString(entry.name)), atlas);
            row.SetRightLabelText(ValueOf(board, entry.score, entry.time, entry.moves));
        }
        // The rows left over from a longer board are hidden. The message depends on the entries
        // rather than on count, so it appears only for a board without entries.
        HideEntriesFrom(count, board.entries.Count == 0);
        KRTGameWonResult? justWon = GetResultIfJustWon();
        personalBestParent.Active = true;
        smallerHeaderDivider.Active = false;
        personalBestHeader.Text = yourBestHeaders[tab];
        // Tries three sources in turn: the game just won, even if it was worse than the player's
        // entry, then that entry, then a placeholder that suits times or other values.
        personalBestValueLabel.Text = justWon is not null ? ValueOf(board, justWon.score, justWon.time, justWon.moves) :
            board[own] is { } entryOfPlayer ? ValueOf(board, entryOfPlayer.score, entryOfPlayer.time, entryOfPlayer.moves) :
            KRTLocalization.Get(
                board.sortedValue == KRTWinDealLeaderboard.SortedValue.Time ? LocKey.KRT.EMPTY_TIME : LocKey.KRT.EMPTY_VALUE);
        FillFooter(board, justWon);
        // Must follow FillFooter and the personal best, whose texts it overwrites: a replay does
        // not count as a first play, so its time and value are blanked and the header says why.
        if (justWon is { wasReplay: true } && board.leaderboardType == KRTWinDealLeaderboard.LeaderboardType.FirstPlay)
        {
            footerText[0].Text = personalBestValueLabel.Text = "";
            personalBestHeader.Text = KRTLocalization.Get(LocKey.KRT.NOT_FIRST_PLAY);
        }
        ResetScrollView();
    }

    private void FillFooter(KRTWinDealLeaderboard board, KRTGameWonResult? justWon)
    {
        // On a board sorted by moves the footer is hidden as a whole, though its labels are still
        // filled.
        footerTextContainer.Active = board.sortedValue != KRTWinDealLeaderboard.SortedValue.Moves;
        // The array needs at least two labels: index 0 for the player's time, index 1 for the best
        // time.
        footerText[0].Text = justWon is null
            ? ""
            : KRTLocalization.Get(LocKey.KRT.YOUR_TIME, KRTUtil.GetUserFriendlyTimeString(justWon.time));
        // A board sorted by time in descending order ranks long times first. With times of 90 and
        // 120, the best is then 120; on other boards it is 90.
        bool slowestIsBest =
            board is { sortedValue: KRTWinDealLeaderboard.SortedValue.Time, sortedDir: KRTWinDealLeaderboard.SortedDir.Descending };
        // The check for an empty board is needed because Min and Max throw on an empty sequence.
        string best = board.entries.Count == 0
            ? KRTLocalization.Get(LocKey.KRT.EMPTY_TIME)
            : KRTUtil.GetUserFriendlyTimeString(
                slowestIsBest ? board.entries.Max(static e => e.time) : board.entries.Min(static e => e.time));
        footerText[1].Text = KRTLocalization.Get(LocKey.KRT.BEST_TIME, best);
    }

    // The buttons for days without a leaderboard look disabled, but explain why when tapped.
    private void UpdateLeaderboardNavigationButtons()
    {
        if (displayedDeal is not { type: KRTDealBase.Type.Daily } deal)
            return;
        DateTime now = KRTDateTime.Now;
        // Uses the same test as the controller does on a tap, so a button's look agrees with what
        // tapping it does.
        previousLeaderboardButton.showDisabled = !KRTDailyChallengesManager.CanViewLeaderboardForChallenge(deal.date.AddDays(-1), now);
        nextLeaderboardButton.showDisabled = !KRTDailyChallengesManager.CanViewLeaderboardForChallenge(deal.date.AddDays(1), now);
    }

    /// <summary>
    /// Returns null if no game was won or the win belongs to a deal other than the displayed one,
    /// so that a result does not appear on another day's board.
    /// </summary>
    private KRTGameWonResult? GetResultIfJustWon() =>
        KRTGameLogic.instance.gameWonResultBase is { } result && KRTGameLogic.instance.currDealBase == displayedDeal ? result : null;

    // An anonymous entry shows the player's own alias, if there is one, so that the player can find it.
    private string NameOf(string name) =>
        name.Length == 0 ? GetAnonymousUserLabel() :
        name != anonymousAlias ? name :
        userAliases.Count > 1 ? userAliases[0] : GetAnonymousUserLabel();

    /// <summary>
    /// Anything but moves and time is shown as a score.
    /// </summary>
    private static string ValueOf(KRTWinDealLeaderboard board, int score, int time, int moves) => board.sortedValue switch
    {
        KRTWinDealLeaderboard.SortedValue.Moves => moves.ToDelimitedString(),
        KRTWinDealLeaderboard.SortedValue.Time => KRTUtil.GetUserFriendlyTimeString(time),
        _ => score.ToDelimitedString(),
    };
}
