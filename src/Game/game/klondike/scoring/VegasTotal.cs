using KRT.Common;

namespace Wendrel;

/// <summary>
/// The cumulative Vegas total. During a cumulative game the live score is the total; between such games it is stored here.
/// </summary>
public sealed class VegasTotal : KRTISaveable
{
    private const string VEGAS_CUMULATIVE_STORED_SCORE = "vegas_cumulative_stored_score", DIRTY_CUMULATIVE_SCORE = "dirty_cumulative_score",
        HAS_VEGAS_CUMULATIVE_SCORE_STORED = "has_vegas_cumulative_score";

    public int savedVegasCumulative { get; private set; }

    /// <summary>Whether the next cumulative game starts from the stored total instead of the live score.</summary>
    public bool cumulativeScoreNeedsReload { get; private set; } = true;

    /// <summary>
    /// Whether the current game is not a cumulative one, so that no score may be stored until the next cumulative game starts.
    /// </summary>
    public bool cumulativeScoreIsDirty { get; private set; }

    /// <summary>Stores the total for the next cumulative game, unless <see cref="cumulativeScoreIsDirty"/> is set.</summary>
    /// <param name="markDirtyAfter">Another type of game follows.</param>
    /// <param name="forceSet">Stores the total even if it is marked dirty.</param>
    public void Keep(int value, bool markDirtyAfter, bool forceSet)
    {
        if (cumulativeScoreIsDirty && !forceSet)
            return;
        Store(value);
        cumulativeScoreIsDirty |= markDirtyAfter;
    }

    public void Erase() => Store(0);

    public void RaiseTo(int value)
    {
        if (savedVegasCumulative < value)
            Store(value);
    }

    /// <summary>From now on, a Vegas score covers a single game.</summary>
    public void OnPlainVegasChosen() => cumulativeScoreNeedsReload = true;

    /// <summary>The current game was dealt before cumulative scoring was chosen, and does not count.</summary>
    public void OnCumulativeChosen() => cumulativeScoreIsDirty = true;

    /// <param name="previous">The score of the game that is being replaced.</param>
    public VegasScore StartNextGame(Score? previous)
    {
        var next = new VegasScore(cumulativeScoreNeedsReload ? savedVegasCumulative : (previous as VegasScore)?.value ?? 0);
        next.AdjustScoreForNewCumulativeGame();
        cumulativeScoreNeedsReload = false;
        cumulativeScoreIsDirty = false;
        return next;
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(VEGAS_CUMULATIVE_STORED_SCORE, savedVegasCumulative);
        writer.SetBool(DIRTY_CUMULATIVE_SCORE, cumulativeScoreIsDirty);
        writer.SetBool(HAS_VEGAS_CUMULATIVE_SCORE_STORED, cumulativeScoreNeedsReload);
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        savedVegasCumulative = reader.GetInt(VEGAS_CUMULATIVE_STORED_SCORE, 0);
        cumulativeScoreIsDirty = reader.GetBool(DIRTY_CUMULATIVE_SCORE, defaultValue: false);
        cumulativeScoreNeedsReload = reader.GetBool(HAS_VEGAS_CUMULATIVE_SCORE_STORED, cumulativeScoreNeedsReload);
    }

    private void Store(int value)
    {
        savedVegasCumulative = value;
        cumulativeScoreNeedsReload = true;
    }
}
