namespace KRT.UI;

/// <summary>One row of the results: a name and two values.</summary>
public partial class KRTResultsElementsRow : Component
{
    public Label rowTitle = null!;
    public Label? leftColumnValue;
    public Label? rightColumnValue;

    /// <summary>Turns beside a value that was never better.</summary>
    public ClipPlayer? personalRecordStar;

    public Label? leaderboardRanking;
    public KRTStateColors labelColors = new();
}
