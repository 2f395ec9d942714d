namespace Wendrel;

// The score of the current game, and the Vegas total that wanders from game to game.
public sealed partial class GameLogic
{
    private int savedVegasCumulative;

    /// <summary>The next cumulative game starts from the stored total; the live score does not stand for it.</summary>
    internal bool cumulativeScoreNeedsReload { get; set; } = true;

    /// <summary>The total was stored on leaving for another kind of game; until the next cumulative game nothing else may store one.</summary>
    internal bool cumulativeScoreIsDirty { get; set; }

    public Score? score { get; private set; }

    private static bool IsVegasCumulativeEnabled => Settings is { vegasCumulativeEnabled: true };

    private bool IsPlayingVegasCumulative => IsVegasCumulativeEnabled && currDeal is { scoringOption: ScoringOption.Vegas } && score is not null;

    public int vegasCumulativeScore => IsPlayingVegasCumulative && !cumulativeScoreNeedsReload ? score!.value : savedVegasCumulative;

    public override int CalculateGameScore()
    {
        if (score is not null)
            return score.value;
        return Settings is { scoringOption: ScoringOption.Vegas, vegasCumulativeEnabled: true } && cumulativeScoreNeedsReload
            ? savedVegasCumulative
            : 0;
    }

    public void SetCumulativeSavedScore(Score score, bool markDirtyAfter, bool forceSet) =>
        SetCumulativeSavedScore(score.value, markDirtyAfter, forceSet);

    public void SetCumulativeSavedScore(int value, bool markDirtyAfter, bool forceSet)
    {
        if (cumulativeScoreIsDirty && !forceSet)
            return;
        savedVegasCumulative = value;
        cumulativeScoreNeedsReload = true;
        cumulativeScoreIsDirty |= markDirtyAfter;
    }

    public void EraseCumulativeSavedScore()
    {
        savedVegasCumulative = 0;
        cumulativeScoreNeedsReload = true;
    }

    /// <summary>Raises the total to one that a launch link brings back.</summary>
    public void RestoreLostCumulativeScore(int value, bool isMigrationDataFix)
    {
        if (IsGameInProgress && IsPlayingVegasCumulative)
        {
            if (score!.value < value)
                score.ForceValue(value);
        }
        else if (savedVegasCumulative < value)
        {
            savedVegasCumulative = value;
            cumulativeScoreNeedsReload = true;
            UpdateGameScoreLabel(true);
        }
        stats?.RestoreVegasCumulativeScore(value);
    }

    public string GetVegasCumulativeStateDescription() => $"{vegasCumulativeScore}/{cumulativeScoreIsDirty}/{cumulativeScoreNeedsReload}";

    /// <summary>Keeps the total while another kind of game is played in between.</summary>
    private void StoreCumulativeScoreBeforeLeaving()
    {
        if (IsPlayingVegasCumulative)
            SetCumulativeSavedScore(score!, true, false);
    }

    private Score CreateScoreForNewGame(WendrelDeal deal)
    {
        if (deal.scoringOption != ScoringOption.Vegas)
            return new StandardScore(logicState.gameplayTimer);
        if (!IsVegasCumulativeEnabled)
            return new VegasScore();
        var vegas = new VegasScore(cumulativeScoreNeedsReload ? savedVegasCumulative : (score as VegasScore)?.value ?? 0);
        vegas.AdjustScoreForNewCumulativeGame();
        cumulativeScoreNeedsReload = false;
        cumulativeScoreIsDirty = false;
        return vegas;
    }
}
