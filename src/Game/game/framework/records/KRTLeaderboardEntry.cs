/*
 * Holds the score, time and moves of one result and saves them under three fixed keys. Loading
 * passes through the three-argument Update, with 0 for a missing key.
 */
namespace KRT.Common;

/// <summary>A result on a leaderboard.</summary>
public class KRTLeaderboardEntry : KRTISaveable
{
    /// <summary>
    /// Internal because KRTLocalLeaderboard looks for this key behind an entry's prefix to tell
    /// whether a saved entry exists; an entry saved without it would end the loading there.
    /// </summary>
    internal const string SCORE_KEY = "Score";

    private const string TIME_KEY = "Time", MOVES_KEY = "Moves";

    public int score { get; private set; }

    public int time { get; private set; }

    public int moves { get; private set; }

    public void Update(int score, int time, int moves)
    {
        this.score = score;
        this.time = time;
        this.moves = moves;
    }

    public void UpdateScore(int score) => this.score = score;

    public void UpdateTime(int time) => this.time = time;

    public void UpdateMoves(int moves) => this.moves = moves;

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(SCORE_KEY, score);
        writer.SetInt(TIME_KEY, time);
        writer.SetInt(MOVES_KEY, moves);
    }

    public virtual void LoadMyData(KRTIStorageReader reader) =>
        Update(reader.GetInt(SCORE_KEY, 0), reader.GetInt(TIME_KEY, 0), reader.GetInt(MOVES_KEY, 0));

    public override string ToString() => $"<[Score]: {score} | [Time]: {time} | [Moves]: {moves}>";
}
