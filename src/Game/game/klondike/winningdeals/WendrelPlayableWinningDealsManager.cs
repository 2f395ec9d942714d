/*
 * Tracks how a player fares on one winning deal and decides when to offer the solution.
 * DoFirstUpdate subscribes to new deals and hints; from then on OnGameDealt counts attempts, and
 * hints without a useful move count as failures. Repeated attempts and failed hints lead to
 * separate triggers of stuckPrompt, which has the final say on whether it appears. The counters
 * belong to the last winning deal played and are saved, so they carry over to a later session. The
 * remaining overrides supply the base manager with keys, deal types, request parameters and result
 * handling.
 */
using System.Globalization;
using KRT.Common;
using KRT.WinningDeals;

namespace Wendrel;

/// <summary>Manages the Klondike winning deals, and offers the solution to a player who is stuck on one.</summary>
public sealed class WendrelPlayableWinningDealsManager : KRTPlayableWinningDealsManager
{
    private const int NUM_CONSECUTIVE_FAILED_HINTS_FOR_STUCK_PROMPT = 3, NUM_REPLAYS_FOR_STUCK_PROMPT = 2;
    private const string WINNING_DEALS_KEY = "WEN_WDM_DEAL_{0}", WINNING_DEALS_CACHE_COUNT_KEY = "WEN_WDM_CACHE_COUNT",
        NUM_CONSECUTIVE_FAILED_HINTS_KEY = "WinningDealNumConsecutiveFailedHints",
        HAS_SHOWN_STUCK_PROMPT_KEY = "WinningDealHasShownStuckPromptThisDeal", LAST_PLAYED_DEAL_ID_KEY = "WinningDealLastPlayedDealId",
        NUM_REPLAYS_KEY = "WinningDealNumReplays", HAS_WON_KEY = "WinningDealHasWonCurrentDeal",
        STUCK_PROMPT_PREFIX = "WinningDealStuckPrompt";

    private static readonly Static<WendrelPlayableWinningDealsManager> s_gameInstance = new();

    private int numConsecutiveFailedHints, lastPlayedWinningDealId, numReplaysForCurrentWinningDeal;
    private bool hasWonCurrentWinningDeal;

    /// <summary>
    /// Set in OnCreate; reading it earlier yields null despite the non-nullable type.
    /// </summary>
    public static WendrelPlayableWinningDealsManager gameInstance => s_gameInstance.Value!;

    public WendrelOstrelPlayableWinningDealsManager wendrelOstrelPlayableWinningDealsManager { get; } = new();

    public WendrelWinningDealsStuckPrompt stuckPrompt { get; } = new();

    public bool hasShownStuckPromptThisDeal { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        s_gameInstance.Value = this;
    }

    public override int GetMaxCacheCount() => 2;

    /// <summary>
    /// GameLogic.gameInstance and its hintManager must exist by the time this runs, since both are
    /// used without a null check.
    /// </summary>
    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        GameLogic gameLogic = GameLogic.gameInstance;
        gameLogic.onNewDeal += OnGameDealt;
        gameLogic.hintManager.onHintRequested += OnHintRequested;
        gameLogic.hintManager.onAutoHintTriggered += OnAutoHintTriggered;
    }

    public override string GetWinningDealsKey() => WINNING_DEALS_KEY;

    public override string GetWinningDealsCacheCountKey() => WINNING_DEALS_CACHE_COUNT_KEY;

    public override KRTDealBase CreateGameDeal() => new WendrelDeal();

    /// <summary>
    /// The index is the numeric value of the draw option. GetCurrentDealTypeIndex and
    /// GetDealTypeIndexFromDeal must use the same numbering, or deals would be matched to the wrong
    /// type.
    /// </summary>
    public override int GetCurrentDealTypeIndex() => (int)(GameLogic.Settings?.drawOption ?? default);

    public override int GetDealTypeIndexFromDeal(KRTDealBase deal) => (int)((WendrelDeal)deal).origDrawOption;

    public override KRTDealBase? CreateDealFromParserResult(KRTWinDealParserResult? result) =>
        WendrelDeal.CreateWinningDeal(result, KRTDealBase.Type.Winning, default);

    public override Dictionary<string, object?> GetPlayableWinningDealRequestParams(KRTPlayableWinningDealRequestInfo info) => new()
    {
        ["g"] = info.gameId.ToString(CultureInfo.InvariantCulture),
        ["d"] = info.gameTypeIndex != 0 ? "3" : "1",
        ["z"] = Engine.Random.Next(1000).ToString(CultureInfo.InvariantCulture),
        ["v"] = "0",
        ["b"] = "1",
        ["statRows"] = "100",
        ["statTabs"] = "3",
    };

    public override KRTWinningDealLeaderboardResults UpdateWinningDealResults(KRTDealBase deal, KRTGameWonResult result) =>
        WinningDealsManagerUtils.UpdateWinningDealResults(deal, result);

    public override void ReportWinningDealResults(KRTDealBase deal, KRTGameWonResult result) =>
        WinningDealsManagerUtils.ReportWinningDealResults(this, deal, result);

    /// <summary>Counts the attempts at the same deal.</summary>
    public void OnGameDealt(KRTDealBase deal, bool isReplay)
    {
        // Other deals leave the counters alone, so winning deal 7, a random deal and then deal 7
        // again still counts as a replay.
        if (deal.type != KRTDealBase.Type.Winning)
            return;
        // Attempts are recognised by the deal's id; isReplay is not consulted.
        if (deal.gameId == lastPlayedWinningDealId)
        {
            // The first attempt leaves this at 0, so the third one brings it to 2, the threshold
            // for the prompt.
            numReplaysForCurrentWinningDeal++;
        }
        else
        {
            lastPlayedWinningDealId = deal.gameId;
            numReplaysForCurrentWinningDeal = 0;
            hasWonCurrentWinningDeal = false;
            hasShownStuckPromptThisDeal = false;
        }
        // A row of failed hints does not carry over from one attempt to the next.
        ResetFailedHintsCounter();
    }

    /// <summary>Once a deal has been won, replaying it does not trigger the stuck prompt.</summary>
    public void OnGameWon(KRTDealBase deal)
    {
        if (deal.type == KRTDealBase.Type.Winning && deal.gameId == lastPlayedWinningDealId)
            hasWonCurrentWinningDeal = true;
    }

    public void ResetFailedHintsCounter() => numConsecutiveFailedHints = 0;

    public bool ShouldShowStuckPrompt(WendrelWinningDealsStuckPrompt.Trigger trigger) => stuckPrompt.ShouldShow(trigger);

    /// <summary>Shows the stuck prompt from the third attempt at the same deal on.</summary>
    public bool AttemptToShowStuckPromptOnDeal()
    {
        // Relies on the counters that OnGameDealt updates, so it has to be called after the deal
        // is counted. AttemptToShow stays last because it may actually show the prompt, and must
        // run only when the other conditions hold. A missing game or deal also ends here with
        // false.
        if (GameLogic.gameInstance is not { currDeal.type: KRTDealBase.Type.Winning, currReplayFromSMHTW: false } ||
            hasWonCurrentWinningDeal ||
            numReplaysForCurrentWinningDeal < NUM_REPLAYS_FOR_STUCK_PROMPT ||
            !stuckPrompt.AttemptToShow(WendrelWinningDealsStuckPrompt.Trigger.Replay))
            return false;
        hasShownStuckPromptThisDeal = true;
        return true;
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        base.SaveMyData(argWriter);
        argWriter.SetInt(NUM_CONSECUTIVE_FAILED_HINTS_KEY, numConsecutiveFailedHints);
        argWriter.SetBool(HAS_SHOWN_STUCK_PROMPT_KEY, hasShownStuckPromptThisDeal);
        argWriter.SetInt(LAST_PLAYED_DEAL_ID_KEY, lastPlayedWinningDealId);
        argWriter.SetInt(NUM_REPLAYS_KEY, numReplaysForCurrentWinningDeal);
        argWriter.SetBool(HAS_WON_KEY, hasWonCurrentWinningDeal);
        argWriter.SaveMyDataWithPrefix(stuckPrompt, STUCK_PROMPT_PREFIX);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        base.LoadMyData(argReader);
        // Keys that are missing fall back to 0 or false, the same state as before any winning deal
        // was played.
        numConsecutiveFailedHints = argReader.GetInt(NUM_CONSECUTIVE_FAILED_HINTS_KEY, 0);
        hasShownStuckPromptThisDeal = argReader.GetBool(HAS_SHOWN_STUCK_PROMPT_KEY, defaultValue: false);
        lastPlayedWinningDealId = argReader.GetInt(LAST_PLAYED_DEAL_ID_KEY, 0);
        numReplaysForCurrentWinningDeal = argReader.GetInt(NUM_REPLAYS_KEY, 0);
        hasWonCurrentWinningDeal = argReader.GetBool(HAS_WON_KEY, defaultValue: false);
        argReader.LoadMyDataWithPrefix(stuckPrompt, STUCK_PROMPT_PREFIX);
    }

    private void OnHintRequested() => OnHintOrAutoHintTriggered(false);

    private void OnAutoHintTriggered() => OnHintOrAutoHintTriggered(true);

    private void OnHintOrAutoHintTriggered(bool autoHint)
    {
        if (GameLogic.gameInstance is not { currDeal.type: KRTDealBase.Type.Winning } gameLogic)
            return;
        // Only a hint that the player asked for and that found a useful move breaks the row of
        // failures; a useful automatic hint changes nothing.
        if (gameLogic.hintManager.numUsefulMoves == 0)
            CheckForStuckPrompt(autoHint);
        else if (!autoHint)
            ResetFailedHintsCounter();
    }

    // The third failed hint in a row offers the solution even if the prompt was declined recently.
    private void CheckForStuckPrompt(bool autoHint)
    {
        bool shown = stuckPrompt.AttemptToShow(WendrelWinningDealsStuckPrompt.Trigger.Hint);
        // Automatic hints are not counted. The increment comes before the check of shown, so a
        // requested hint counts even when the prompt has just appeared. Because the comparison is
        // for equality, the override is tried at the third failure only, not at the fourth or
        // fifth, until the counter is reset.
        if (!autoHint && ++numConsecutiveFailedHints == NUM_CONSECUTIVE_FAILED_HINTS_FOR_STUCK_PROMPT && !shown)
            shown = stuckPrompt.AttemptToShow(WendrelWinningDealsStuckPrompt.Trigger.HintOverride);
        // Keeps an earlier true, so a later attempt that shows nothing does not erase the fact
        // that this deal has had its prompt.
        hasShownStuckPromptThisDeal |= shown;
    }
}
