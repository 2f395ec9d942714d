using KRT.Common;

namespace Wendrel;

/// <summary>
/// The total that cumulative Vegas games hand on. While such a game is played its score is the total; in between it is stored here.
/// </summary>
public sealed class VegasTotal : KRTISaveable
{
    private const string VEGAS_CUMULATIVE_STORED_SCORE = "vegas_cumulative_stored_score", DIRTY_CUMULATIVE_SCORE = "dirty_cumulative_score",
        HAS_VEGAS_CUMULATIVE_SCORE_STORED = "has_vegas_cumulative_score";

    public int savedVegasCumulative { get; private set; }

    /// <summary>The next cumulative game starts from the stored total; the live score does not stand for it.</summary>
    public bool cumulativeScoreNeedsReload { get; private set; } = true;

    /// <summary>The game on the table is no cumulative one: until the next one starts, no score may be stored.</summary>
    public bool cumulativeScoreIsDirty { get; private set; }

    /// <summary>Stores the total for the next cumulative game, unless the game on the table does not count.</summary>
    /// <param name="markDirtyAfter">Another kind of game follows.</param>
    /// <param name="forceSet">Stores it even so.</param>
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

    /// <summary>From now on a Vegas score is that of a single game.</summary>
    public void OnPlainVegasChosen() => cumulativeScoreNeedsReload = true;

    /// <summary>The game on the table was dealt before the choice, and does not count.</summary>
    public void OnCumulativeChosen() => cumulativeScoreIsDirty = true;

    /// <param name="previous">The score of the game that is left.</param>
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
