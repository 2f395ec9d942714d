using System.Text.Json;
using KRT.Common;

namespace Wendrel.Tools.Deals;

/// <summary>
/// Records games to race against, by playing them on the real table the way people do: mostly sensible moves, quick
/// ones and hesitant ones, now and then a look around.
/// </summary>
internal sealed class Races(DrawOption draw, int firstSeed)
{
    private const int MatchesInSet = 5;

    /// <summary>Whoever brings fewer cards home than this is no company.</summary>
    private const int FewestCardsUp = 20;

    private int _seed = firstSeed;

    /// <summary>The text of one file: some matches that one opponent plays in a row.</summary>
    public string RecordSet()
    {
        // One pace for the set: the slowest need almost twice the time of the quickest.
        var pace = 1.2 + 0.9 * new Random(_seed).NextDouble();
        List<KRTMultiplayerGhostMatch> matches = [];
        while (matches.Count < MatchesInSet)
        {
            if (Record(++_seed, pace) is { } match)
                matches.Add(match);
        }
        return JsonSerializer.Serialize(new
        {
            matches = matches.Select(match => new
            {
                match.matchId,
                match.timeScale,
                match.gameOptions,
                match.opponentDisplayName,
                match.deckString,
                match.playTime,
                match.source,
                match.platform,
                opponentMiniMoves = match.opponentMiniMoves.Select(move => new { move.f, move.o, move.c, move.t, u = (int)move.u, move.s }),
            }),
        });
    }

    private KRTMultiplayerGhostMatch? Record(int seed, double pace)
    {
        var random = new Random(seed);
        using var table = new HeadlessTable(new WendrelUserSettings { drawOption = draw, isReducedAnimationsEnabled = true });
        var logic = table.Logic;
        table.Deal(WendrelDeal.CreateRandomDeal(seed));
        while (!logic.HasGameBeenWon() && logic.gameplayTime < 400)
        {
            var moves = logic.hintManager.GetUsefulMovesList();
            if (moves.Count == 0)
                break;
            var move = moves[random.NextDouble() < 0.9 ? 0 : random.Next(moves.Count)];
            table.Run((float)(ThinkingTime(move, moves.Count, random) * pace));
            if (!table.Play(new KRTMoveData(move.fromStackIdx, move.toStackIdx, move.numCards, logic.gameplayTime, move.type, isUndo: false)))
                break;
        }

        var cardsUp = logic.playfield!.foundations!.Sum(foundation => foundation.cards.Count);
        if (cardsUp < FewestCardsUp)
            return null;
        var match = logic.GetGhostMatchFromCurrentGame()!;
        match.matchId = seed;
        match.source = "multiplayer";
        match.playTime = MathF.Round(match.playTime, 2);
        return match;
    }

    /// <summary>Seconds until the hand moves: little for the next card of the stock, more where there is a choice.</summary>
    private static double ThinkingTime(KRTMoveData move, int choices, Random random)
    {
        var time = move.fromStackIdx == GameLogic.STOCK_STACK_INDEX ? 0.7 : 1.2 + 0.2 * Math.Min(choices, 4);
        time *= 0.6 + 0.8 * random.NextDouble();
        return random.NextDouble() < 0.04 ? time + 2 + 3 * random.NextDouble() : time;
    }
}
