/*
 * Turns a KRTGameWonResult into the texts, table rows and buttons of the results screen.
 * ConfigureResultsScreen chooses the sub-header and info text, then has CreateResultsData compare
 * this game with the statistics and InsertRows put the table on the screen, with or without
 * special event progress. The message methods choose localized texts by which records were broken.
 * The statistics must have been updated with the win before this runs, as the best column is read
 * from them.
 */
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.UI;
using KRT.WinningDeals;

namespace Wendrel;

// Fills the results screen for a won game.
public sealed partial class GameLogic
{
    public override void ConfigureResultsScreen(KRTGameWonResult result, KRTResultsController screen)
    {
        if (currDeal is not { } deal)
            return;
        screen.SetHeaderText(KRTLocalization.Get(LocKey.KRT.RESULTS));
        // The win message lands in one of two places. With local placings, the rank text takes the
        // sub-header and the message is not shown. With an empty placings list, a personal best
        // puts it in the highlighted sub-header, and an ordinary win puts it in the info text.
        string message = GetGameWonMessage(forResultsScreen: true, result), subHeader = "", info = "";
        bool isHighlighted = false;
        if (result.localLeaderboardResults is { } placings)
        {
            // The button gets no action when the result also has winning deal leaderboard results.
            screen.SetupLeaderboardButton(
                placings.Count, result.winningDealLeaderboardResults is null ? () => gameUI.OnLocalLeaderboardButtonPressed() : null,
                LeaderboardImages.Local);
            if (placings.Count > 0)
            {
                subHeader = GetLocalLeaderboardRankMessage(placings);
            }
            else if (result.newPersonalBest)
            {
                subHeader = message;
                isHighlighted = true;
            }
            else
            {
                info = message;
            }
        }
        // Reached with an empty sub-header when there are no local leaderboard results, when an
        // ordinary win already filled the info text, or when the rank text came back empty. A
        // personal best set here is not highlighted.
        if (subHeader.Length == 0)
        {
            if (result.newPersonalBest)
                subHeader = message;
            else if (info.Length == 0)
                info = message;
        }
        // For these deals the leaderboard text replaces whatever the info text held, including the
        // message of an ordinary win.
        if (deal.type is KRTDealBase.Type.Daily or KRTDealBase.Type.Winning)
            info = uiManager.GetLeaderboardSubHeader(deal);
        if (subHeader.Length > 0)
            screen.SetSubHeaderText(subHeader, isHighlighted);
        if (info.Length > 0)
            screen.SetInfoText(info);
        InsertRows(screen, deal, CreateResultsData(deal, result));
        screen.SetTrayOpenAnimTypeSelector(SelectResultsCrossPromoTrayOpenAnimType);
    }

    public override string GetGameWonMessage(bool forResultsScreen, KRTGameWonResult result)
    {
        // The order is score, time, moves, and the eight cases cover each combination. A win with
        // a new best score and fewest moves but no best time is (true, false, true), and gives the
        // score-and-moves text. Each case pairs the longer screen text with the banner text.
        var (onScreen, onBanner) = (result.newBestScore, result.newBestTime, result.newBestMoves) switch
        {
            (false, false, false) => (LocKey.KRT.YOU_WON, LocKey.KRT.YOU_WON),
            (false, false, true) => (LocKey.KRT.CONGRATS_NEW_BEST_MOVES, LocKey.KRT.NEW_BEST_ANIM_MOVES),
            (false, true, false) => (LocKey.KRT.CONGRATS_NEW_BEST_TIME, LocKey.KRT.NEW_BEST_ANIM_TIME),
            (false, true, true) => (LocKey.KRT.CONGRATS_NEW_BEST_TIME_MOVES, LocKey.KRT.NEW_BEST_ANIM_TIME_AND_MOVES),
            (true, false, false) => (LocKey.KRT.CONGRATS_NEW_BEST_SCORE, LocKey.KRT.NEW_BEST_ANIM_SCORE),
            (true, false, true) => (LocKey.KRT.CONGRATS_NEW_BEST_SCORE_MOVES, LocKey.KRT.NEW_BEST_ANIM_SCORE_AND_MOVES),
            (true, true, false) => (LocKey.KRT.CONGRATS_NEW_BEST_SCORE_TIME, LocKey.KRT.NEW_BEST_ANIM_SCORE_AND_TIME),
            (true, true, true) => (LocKey.KRT.CONGRATS_NEW_BEST, LocKey.KRT.NEW_BEST_ANIM_SCORE_TIME_AND_MOVES),
        };
        return KRTLocalization.Get(forResultsScreen ? onScreen : onBanner);
    }

    public override string GetLeaderboardRankMessage(KRTGameWonResult result, KRTDealBase deal)
    {
        if (result.winningDealLeaderboardResults is not { } ranks)
            return "";
        // The first match wins, so the order matters: a first-play placing hides the others, and
        // the combined case must stand before the single ones. The combined text has room for one
        // number, so it takes the larger: with 10 score slots and 25 moves slots it says 25, which
        // holds for both.
        return ranks switch
        {
            { newBestFirstPlay: true } => KRTLocalization.Get(LocKey.KRT.TOP_NUM_FIRST_PLAY, deal.firstPlayLeaderboard.numSlots),
            { newBestScore: true, newBestMoves: true } => KRTLocalization.Get(
                LocKey.KRT.TOP_NUM_SCORE_AND_MOVES, Math.Max(deal.scoreLeaderboard.numSlots, deal.movesLeaderboard.numSlots)),
            { newBestScore: true } => KRTLocalization.Get(LocKey.KRT.TOP_NUM_SCORE, deal.scoreLeaderboard.numSlots),
            { newBestMoves: true } => KRTLocalization.Get(LocKey.KRT.TOP_NUM_MOVES, deal.movesLeaderboard.numSlots),
            _ => "",
        };
    }

    /// <summary>
    /// Any type other than Draw3 gets the name of the draw-one option.
    /// </summary>
    public static string GetLocalLeaderboardTypeName(int type) =>
        KRTLocalization.Get(type == (int)WendrelLocalLeaderboardType.Draw3 ? LocKey.Game.DRAW_OPTION_3 : LocKey.Game.DRAW_OPTION_1);

    /// <summary>
    /// The frame number is the seed, so calls within one frame give the same animation.
    /// </summary>
    public static ResultsTrayOpenAnimType SelectResultsCrossPromoTrayOpenAnimType() =>
        new Random((int)Time.Frame).Next(2) == 0 ? ResultsTrayOpenAnimType.Bounce : ResultsTrayOpenAnimType.Scroll;

    private int GetBestScore(WendrelDeal deal, KRTGameWonResult result)
    {
        // Vegas games with the cumulative option off return their own score, so both columns of
        // the score row show the same number.
        if (deal.scoringOption != ScoringOption.Vegas)
            return stats.GetBestScore(deal);
        // The record may be a cumulative total, which a single game cannot be compared with.
        return IsVegasCumulativeEnabled ? stats.GetBestVegasCumulativeScore(deal.UseDrawThreeForStatistics()) : result.score;
    }

    // The statistics already include this win, so a record game shows its own values as the best.
    private KRTResultsData CreateResultsData(WendrelDeal deal, KRTGameWonResult result)
    {
        int bestScore = GetBestScore(deal, result), bestTime = stats.GetBestTime(deal), bestMoves = stats.GetBestMoves(deal);
        return new KRTResultsData(KRTLocalization.Get(LocKey.KRT.YOU), KRTLocalization.Get(LocKey.KRT.YOUR_BEST),
        [
            Row(LocKey.KRT.SCORE, result.score.ToDelimitedString(), BestNumber(bestScore), result.newBestScore),
            Row(LocKey.KRT.TIME, KRTUtil.GetUserFriendlyTimeString(result.time), BestTime(bestTime), result.newBestTime),
            Row(LocKey.KRT.MOVES, result.moves.ToDelimitedString(), BestNumber(bestMoves), result.newBestMoves),
        ]);

        static string BestNumber(int best) => best < 0 ? KRTLocalization.Get(LocKey.KRT.EMPTY_VALUE) : best.ToDelimitedString();

        // A negative best time shows the placeholder, while zero is still formatted as a time.
        static string BestTime(int best) =>
            best < 0 ? KRTLocalization.Get(LocKey.KRT.EMPTY_TIME) : KRTUtil.GetUserFriendlyTimeString(best);

        // The table compares the player with their own record, so the rows carry no leaderboard
        // rank.
        static KRTResultsData.KRTResultDataRow Row(LocKey.KRT title, string now, string best, bool isRecord) =>
            new(KRTLocalization.Get(title), now, best, isRecord, KRTWinDealLeaderboard.INVALID_RANK);
    }

    // If the win has earned special event progress, the event's map animates it.
    private void InsertRows(KRTResultsController screen, WendrelDeal deal, KRTResultsData data)
    {
        if (KRTSpecialEventsManager.instance is not { activeEvent: { owedProgress: > 0 } specialEvent } events)
        {
            screen.InsertTableEntries(data);
            return;
        }
        // The screen must receive the owed amount before PayOwedProgress is called. The payment
        // stands outside this block, so it is also made when the player has switched special
        // events off.
        if (events.specialEventsEnabledByUser)
        {
            screen.ConfigureResultsScreenForSpecialEvent();
            screen.SetupSpecialEventsData(specialEvent, specialEvent.owedProgress);
        }
        specialEvent.PayOwedProgress();
        if (KRTSpecialEventsManager.CanDealSpecialEventDeals())
        {
            screen.SetSpecialEventMapButton(() =>
            {
                // Ends the flow of the finished game before the event screen opens over it.
                OnEndGameFlowFinished();
                uiManager.ShowSpecialEventsUI(specialEvent, KRTSpecialEventsController.SpecialEventsPopUpType.ActiveEvent);
            });
        }
        if (deal.type == KRTDealBase.Type.SpecialEvent)
        {
            screen.InsertTableEntriesForSpecialEventResult(data);
            // The event's own title needs both a definition and a completed event; otherwise the
            // ordinary win text is used.
            screen.SetSpecialEventMapTitle(specialEvent is { eventDefinition: { } definition } && specialEvent.IsEventCompleted()
                ? definition.eventResultsMapCompleteTitle.Get(definition.eventName.Get()) : KRTLocalization.Get(LocKey.KRT.YOU_WON));
        }
        else
        {
            screen.InsertTableEntries(data);
        }
    }
}
