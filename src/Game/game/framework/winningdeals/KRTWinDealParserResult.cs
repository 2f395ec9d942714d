using System.Globalization;
using System.Text;

namespace KRT.WinningDeals;

/// <summary>A deal server's parsed description of one winning deal.</summary>
public class KRTWinDealParserResult
{
    public int gameId { get; set; } = -1;

    public string? deck { get; set; }

    public int layout { get; set; }

    public string? solution { get; set; }

    public KRTWinDealLeaderboard scoreLeaderboard { get; set; } = new(KRTWinDealLeaderboard.LeaderboardType.BestScore);

    public KRTWinDealLeaderboard movesLeaderboard { get; set; } = new(KRTWinDealLeaderboard.LeaderboardType.BestMoves);

    public KRTWinDealLeaderboard firstPlayLeaderboard { get; set; } = new(KRTWinDealLeaderboard.LeaderboardType.FirstPlay);

    /// <summary>The values that have no property of their own.</summary>
    public Dictionary<string, string> extraKeyValues { get; } = new(StringComparer.Ordinal);

    /// <summary>Set by the manager that requested the deal.</summary>
    public int gameTypeId { get; set; } = -1;

    public virtual void UpdateWithKeyValue(string key, string value)
    {
        switch (key)
        {
            case KRTWinDealParser.GAME_ID_KEY: gameId = ToInt(value); break;
            case KRTWinDealParser.DECK_KEY: deck = value; break;
            case KRTWinDealParser.SOLUTION_KEY: solution = value; break;
            case KRTWinDealParser.LAYOUT_KEY: layout = ToInt(value); break;
            default: extraKeyValues[key] = value; break;
        }
    }

    public KRTWinDealLeaderboard? GetLeaderboardForKey(string? key) => key switch
    {
        KRTWinDealParser.BEST_SCORES_KEY => scoreLeaderboard,
        KRTWinDealParser.BEST_MOVES_KEY => movesLeaderboard,
        KRTWinDealParser.BEST_FIRST_PLAYS_KEY => firstPlayLeaderboard,
        _ => null,
    };

    public override string ToString()
    {
        var text = new StringBuilder("[KRTWinDealParserResult");
        text.Append("\n  Id = ").Append(gameId).Append("\n  Deck = ").Append(deck).Append("\n  Solution = ").Append(solution);
        Append("Best scores", scoreLeaderboard);
        Append("Best moves", movesLeaderboard);
        Append("Best firstplays", firstPlayLeaderboard);
        text.Append("\n  Extras =");
        foreach ((string key, string value) in extraKeyValues)
            text.Append(CultureInfo.InvariantCulture, $"\n    {key} = {value}");
        return text.Append(']').ToString();

        void Append(string title, KRTWinDealLeaderboard board)
        {
            text.Append("\n  ").Append(title);
            foreach (KRTWinDealLeaderboardEntry entry in board.entries)
            {
                text.Append(
                    CultureInfo.InvariantCulture, $"\n    Name:{entry.name} Score:{entry.score} Time:{entry.time} Moves:{entry.moves}");
            }
        }
    }

    private static int ToInt(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
}
