namespace Wendrel;

// The score of the current game, and the cumulative Vegas total that carries over between games.
public sealed partial class GameLogic
{
    public Score? score { get; private set; }

    public VegasTotal vegasTotal { get; } = new();

    public int vegasCumulativeScore =>
        CumulativeScore is { } live && !vegasTotal.cumulativeScoreNeedsReload ? live.value : vegasTotal.savedVegasCumulative;

    private bool IsVegasCumulativeEnabled => settings.vegasCumulativeEnabled;

    /// <summary>The current score if it is a cumulative Vegas score; null otherwise.</summary>
    private VegasScore? CumulativeScore => IsVegasCumulativeEnabled ? score as VegasScore : null;

    public override int CalculateGameScore()
    {
        if (score is not null)
            return score.value;
        return settings is { scoringOption: ScoringOption.Vegas, vegasCumulativeEnabled: true } && vegasTotal.cumulativeScoreNeedsReload
            ? vegasTotal.savedVegasCumulative
            : 0;
    }

    /// <inheritdoc cref="VegasTotal.Keep"/>
    public void SetCumulativeSavedScore(int value, bool markDirtyAfter, bool forceSet) => vegasTotal.Keep(value, markDirtyAfter, forceSet);

    public void SetCumulativeSavedScore(Score total, bool markDirtyAfter, bool forceSet) =>
        SetCumulativeSavedScore(total.value, markDirtyAfter, forceSet);

    public void EraseCumulativeSavedScore() => vegasTotal.Erase();

    /// <summary>Raises the cumulative total to a value that a launch link restores.</summary>
    public void RestoreLostCumulativeScore(int value, bool isMigrationDataFix)
    {
        if (IsGameInProgress && CumulativeScore is { } live)
        {
            live.ForceValue(Math.Max(live.value, value));
        }
        else
        {
            vegasTotal.RaiseTo(value);
            UpdateGameScoreLabel(true);
        }
        stats.RestoreVegasCumulativeScore(value);
    }

    public string GetVegasCumulativeStateDescription() =>
        $"{vegasCumulativeScore}/{vegasTotal.cumulativeScoreIsDirty}/{vegasTotal.cumulativeScoreNeedsReload}";

    // Keeps the cumulative total while another type of game is played.
    private void StoreCumulativeScoreBeforeLeaving()
    {
        if (CumulativeScore is { } live)
            SetCumulativeSavedScore(live, markDirtyAfter: true, forceSet: false);
    }

    private Score CreateScoreForNewGame(WendrelDeal deal)
    {
        if (deal.scoringOption == ScoringOption.Vegas)
            return IsVegasCumulativeEnabled ? vegasTotal.StartNextGame(score) : new VegasScore();
        StoreCumulativeScoreBeforeLeaving();
        return new StandardScore(logicState.gameplayTimer);
    }
}
