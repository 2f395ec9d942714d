namespace KRT.UI;

/// <summary>The table of the results screen.</summary>
public sealed record KRTResultsData(
    string leftColumnTitle, string rightColumnTitle, IReadOnlyList<KRTResultsData.KRTResultDataRow> resultRows)
{
    /// <param name="rowTitle">The name of the compared value.</param>
    /// <param name="leftColumnValue">The value of this game.</param>
    /// <param name="rightColumnValue">The value to compare with, usually the best one.</param>
    /// <param name="newPersonalRecord">Whether this game set a new personal record.</param>
    /// <param name="leaderboardRank">The leaderboard rank; -1 if there is none.</param>
    public sealed record KRTResultDataRow(
        string rowTitle, KRTIResultsValue leftColumnValue, KRTIResultsValue rightColumnValue, bool newPersonalRecord, int leaderboardRank)
    {
        public KRTResultDataRow(string rowTitle, string leftColumnText, string rightColumnText, bool newPersonalRecord, int leaderboardRank)
            : this(
                rowTitle, new KRTResultsStaticValue(leftColumnText), new KRTResultsStaticValue(rightColumnText), newPersonalRecord,
                leaderboardRank)
        { }
    }
}
