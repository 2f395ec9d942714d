using KRT.Common;

namespace KRT.WinningDeals;

/// <summary>A named result on a winning deal's leaderboard.</summary>
public sealed class KRTWinDealLeaderboardEntry : KRTLeaderboardEntry
{
    private const string NAME_KEY = "Name";

    private static readonly string[] INVALID_ALIAS_CHARS = ["\n", "\t", "\r"];

    public KRTWinDealLeaderboardEntry() { }

    public KRTWinDealLeaderboardEntry(string? name, int score, int time, int moves) => Update(name, score, time, moves);

    public KRTWinDealLeaderboardEntry(KRTWinDealLeaderboardEntry other) : this(other.name, other.score, other.time, other.moves) { }

    public string name { get; private set; } = "";

    public void Update(string? name, int score, int time, int moves)
    {
        Update(score, time, moves);
        UpdateName(name);
    }

    public void UpdateName(string? name)
    {
        if (name is not null)
            this.name = GetSanitizedNicknameString(name);
    }

    /// <summary>Removes line breaks and tabs: names come from other players.</summary>
    public static string GetSanitizedNicknameString(string name)
    {
        foreach (string invalid in INVALID_ALIAS_CHARS)
            name = name.Replace(invalid, "", StringComparison.Ordinal);
        return name;
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetString(NAME_KEY, name);
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        name = reader.GetString(NAME_KEY, "");
    }

    public override string ToString() => $"<[Name]: {name} | [Score]: {score} | [Time]: {time} | [Moves]: {moves}>";
}
