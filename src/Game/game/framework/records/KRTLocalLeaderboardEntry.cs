/*
 * Adds a date to the base entry's score, time and moves, and defines the order and equality that
 * KRTLocalLeaderboard relies on. The board finds an insertion point by binary search with
 * CompareTo and skips duplicates on loading with Equals. Changing the score or date of an entry
 * already in its list would therefore break the sorting.
 */
using System.Globalization;

namespace KRT.Common;

/// <summary>One won game on a local leaderboard. Higher scores sort first, and among equal scores the newer entry.</summary>
public sealed class KRTLocalLeaderboardEntry
    : KRTLeaderboardEntry, IComparable<KRTLocalLeaderboardEntry>, IEquatable<KRTLocalLeaderboardEntry>
{
    private const string DATE_KEY = "Date";

    public KRTLocalLeaderboardEntry() { }

    public KRTLocalLeaderboardEntry(DateTime date, int score, int time, int moves) => Update(date, score, time, moves);

    public DateTime date { get; private set; }

    public void Update(DateTime date, int score, int time, int moves)
    {
        Update(score, time, moves);
        UpdateDate(date);
    }

    public void UpdateDate(DateTime date) => this.date = date;

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetDateTime(DATE_KEY, date);
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        date = reader.GetDateTime(DATE_KEY, default);
    }

    /// <summary>
    /// The operands are swapped to sort downwards: 500 against 300 evaluates 300.CompareTo(500),
    /// which is negative, so 500 comes first. Time and moves never break a tie.
    /// </summary>
    public int CompareTo(KRTLocalLeaderboardEntry? other) =>
        other is null ? -1 : score != other.score ? other.score.CompareTo(score) : other.date.CompareTo(date);

    public bool Equals(KRTLocalLeaderboardEntry? other) => other is not null && date == other.date && score == other.score;

    public override bool Equals(object? obj) => Equals(obj as KRTLocalLeaderboardEntry);

    public override int GetHashCode() => HashCode.Combine(date, score);

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"<[Date]: {date} | [Score]: {score} | [Time]: {time} | [Moves]: {moves}>");
}
