namespace KRT.UI;

/// <summary>The table of the results screen.</summary>
public sealed record KRTResultsData(string leftColumnTitle, string rightColumnTitle, IReadOnlyList<KRTResultsData.KRTResultDataRow> resultRows)
{
    /// <param name="rowTitle">What is compared.</param>
    /// <param name="leftColumnValue">This game.</param>
    /// <param name="rightColumnValue">The best one.</param>
    /// <param name="newPersonalRecord">Whether this game is the best one now.</param>
    /// <param name="leaderboardRank">-1 for none.</param>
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
