using System.Text.Json;
using KRT.Common;

namespace Wendrel.Tools.Deals;

/// <summary>
/// Records the opponents of multiplayer matches (races, to the player) by playing with the real game logic as a human would: mostly
/// sensible moves, at varying speed, with occasional long pauses.
/// </summary>
internal sealed class Races(DrawOption draw, int firstSeed)
{
    private const int MatchesInSet = 5;

    /// <summary>A match with fewer cards on the foundations is too weak an opponent, and is discarded.</summary>
    private const int FewestCardsUp = 20;

    private int _seed = firstSeed;

    /// <summary>Records the JSON of one set: several matches that one opponent plays in a row.</summary>
    public string RecordSet()
    {
        // One pace for the whole set: the slowest opponents need almost twice as long as the fastest.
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
            var timed = new KRTMoveData(move.fromStackIdx, move.toStackIdx, move.numCards, logic.gameplayTime, move.type, isUndo: false);
            if (!table.Play(timed))
                break;
        }

        var cardsUp = logic.playfield.foundations!.Sum(foundation => foundation.cards.Count);
        if (cardsUp < FewestCardsUp)
            return null;
        var match = logic.GetGhostMatchFromCurrentGame()!;
        match.matchId = seed;
        match.source = "multiplayer";
        match.playTime = MathF.Round(match.playTime, 2);
        return match;
    }

    /// <summary>Seconds before a move: short for drawing from the stock, longer when there is a choice.</summary>
    private static double ThinkingTime(KRTMoveData move, int choices, Random random)
    {
        var time = move.fromStackIdx == GameLogic.STOCK_STACK_INDEX ? 0.7 : 1.2 + 0.2 * Math.Min(choices, 4);
        time *= 0.6 + 0.8 * random.NextDouble();
        return random.NextDouble() < 0.04 ? time + 2 + 3 * random.NextDouble() : time;
    }
}
