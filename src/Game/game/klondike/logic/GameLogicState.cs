/*
 * Holds the Klondike flags and counters that must survive between sessions, on top of what the
 * base state keeps. Resetting, saving and loading each run the base step first and then treat the
 * same four values, so a new value has to be added to all three. The deal is held here too, but
 * this class does not write it to storage itself.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>The state that Klondike adds to a game: passes through the stock, and the flags of out-of-moves detection.</summary>
public sealed class GameLogicState : KRTGameLogicState
{
    /// <summary>
    /// These strings are the storage format: after renaming one, existing saves fall back to the
    /// defaults in LoadMyData.
    /// </summary>
    private const string DETECTED_NO_USEFUL_MOVES_KEY = "DETECTED_NO_USEFUL_MOVES",
        MOVE_MADE_OR_FOUND_SINCE_LAST_RECYCLE_KEY = "MOVE_MADE_OR_FOUND_SINCE_LAST_RECYCLE", STOCK_DRAWN_FROM_KEY = "STOCK_DRAWN_FROM",
        TIMES_THROUGH_DECK_KEY = "TIMES_THROUGH_DECK";

    public WendrelDeal? currDeal { get; set; }

    /// <summary>
    /// A deal of another type is stored as null by the cast.
    /// </summary>
    public override KRTDealBase? currDealBase { get => currDeal; set => currDeal = value as WendrelDeal; }

    /// <summary>A whole pass through the stock went by without a move being made or found.</summary>
    public bool detectedNoUsefulMoves { get; set; }

    public bool moveMadeOrFoundSinceLastRecycle { get; set; } = true;

    public bool stockDrawnFrom { get; set; }

    /// <summary>How often the waste was recycled.</summary>
    public int timesThroughDeck { get; set; }

    /// <summary>
    /// Leaves timesThroughDeck alone, so the detection can restart in the middle of a game.
    /// </summary>
    public void ResetNoUsefulMoves()
    {
        detectedNoUsefulMoves = false;
        moveMadeOrFoundSinceLastRecycle = true;
    }

    public override void ResetToBeginning()
    {
        base.ResetToBeginning();
        stockDrawnFrom = false;
        ResetNoUsefulMoves();
        timesThroughDeck = 0;
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetBool(DETECTED_NO_USEFUL_MOVES_KEY, detectedNoUsefulMoves);
        writer.SetBool(MOVE_MADE_OR_FOUND_SINCE_LAST_RECYCLE_KEY, moveMadeOrFoundSinceLastRecycle);
        writer.SetBool(STOCK_DRAWN_FROM_KEY, stockDrawnFrom);
        writer.SetInt(TIMES_THROUGH_DECK_KEY, timesThroughDeck);
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        detectedNoUsefulMoves = reader.GetBool(DETECTED_NO_USEFUL_MOVES_KEY, defaultValue: false);
        // Defaults to true, as in a fresh game, so a save without the key does not count as a pass
        // without moves.
        moveMadeOrFoundSinceLastRecycle = reader.GetBool(MOVE_MADE_OR_FOUND_SINCE_LAST_RECYCLE_KEY, defaultValue: true);
        stockDrawnFrom = reader.GetBool(STOCK_DRAWN_FROM_KEY, defaultValue: false);
        timesThroughDeck = reader.GetInt(TIMES_THROUGH_DECK_KEY, 0);
    }

    public override KRTMultiplayerGhostMatch ToGhostMatch()
    {
        KRTMultiplayerGhostMatch match = base.ToGhostMatch();
        // Without a deal the comparison with true fails, which gives "1".
        match.gameOptions = currDeal?.UseDrawThreeForStatistics() == true ? "3" : "1";
        match.matchId = currDeal?.matchID ?? 0;
        return match;
    }
}
