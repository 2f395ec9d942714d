using KRT.Common;

namespace Wendrel.Tools.Deals;

/// <summary>Writes saves with test positions, which are reached by legal moves.</summary>
internal static class Positions
{
    /// <summary>
    /// Returns the text of a save file with a deal at this position: a number of moves before the win, before the first recycle
    /// ("recycle"), or without a useful move ("stuck"). Returns null when the deal never reaches it.
    /// </summary>
    public static string? Write(Deal deal, DrawOption draw, string where)
    {
        using var table = new HeadlessTable(new WendrelUserSettings { drawOption = draw, isReducedAnimationsEnabled = true });
        var parts = deal.ToString().Split(' ');
        var dealt = WendrelDeal.CreateWinningDealForOstrel(new(deal.Id, parts[1], parts[2]), new(draw));
        table.Deal(dealt);
        var reached = where == "stuck" ? GetStuck(table) : PlayUntil(table, dealt.GetSolutionMoves(), where);
        if (!reached)
            return null;

        var store = new KRTPlayerPrefs("");
        table.Logic.SaveMyData(store);
        // Quick play would make the last moves by itself as the game opens.
        store.SetBool(WendrelUserSettings.QUICK_PLAY_KEY, false);
        return store.SerializeAndEncrypt();
    }

    /// <summary>The games won according to the text of a save file.</summary>
    public static int CountWins(string text)
    {
        var store = new KRTPlayerPrefs("");
        if (!store.DecryptAndDeserialize(text) || !store.isWhole)
            throw new InvalidDataException("The save is damaged.");
        var statistics = new KRTStatistics([]);
        statistics.LoadMyData(store);
        return statistics.numGamesEverWon;
    }

    private static bool PlayUntil(HeadlessTable table, List<KRTMoveData> moves, string where)
    {
        var end = where == "recycle"
            ? moves.FindIndex(move => move.toStackIdx == GameLogic.STOCK_STACK_INDEX)
            : moves.Count - int.Parse(where);
        return end >= 0 && moves.Take(end).All(table.Play);
    }

    private static bool GetStuck(HeadlessTable table)
    {
        for (var moves = 0; moves < 500 && !table.Logic.HasGameBeenWon(); moves++)
        {
            if (table.Logic.hintManager.GetUsefulMovesList() is not [var hint, ..])
                return true;
            table.Play(hint);
        }
        return false;
    }
}
