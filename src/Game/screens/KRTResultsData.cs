namespace KRT.UI;

/// <summary>The table of the results screen.</summary>
public sealed record KRTResultsData(string leftColumnTitle, string rightColumnTitle, IReadOnlyList<KRTResultsData.KRTResultDataRow> rows)
{
    /// <param name="title">What is compared.</param>
    /// <param name="leftValue">This game.</param>
    /// <param name="rightValue">The best one.</param>
    /// <param name="newPersonalRecord">Whether this game is the best one now.</param>
    /// <param name="leaderboardRank">-1 for none.</param>
    public sealed record KRTResultDataRow(string title, string leftValue, string rightValue, bool newPersonalRecord, int leaderboardRank);
}
