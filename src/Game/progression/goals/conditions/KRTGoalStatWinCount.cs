/*
 * Counts a qualifying win by recording the value 1 for the game, which the base class adds to the
 * total of earlier games and compares with the target. A progressive stat moves that 1 into the
 * stored total at game over; any other stat starts again from zero. With unique deals required, a
 * record of counted deals is kept, saved and reset along with the total.
 */
using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: win a number of games, optionally on unique deals or on one deal type.</summary>
public class KRTGoalStatWinCount : KRTGoalStatInt
{
    private const string COMPLETED_DEALS_KEY = "CompletedDeals";

    /// <summary>Whether a deal that is won twice counts only once.</summary>
    public bool requireUniqueDeals;

    public bool requireSpecificDealType;
    public KRTDealBase.Type requiredDealType;

    private string completedDealsString = "";

    public override bool EvaluateGameWin(KRTGameLogic logic)
    {
        KRTDealBase? deal = logic.currDealBase;
        // A replay of a multiplayer match's deal has no opponent.
        bool lacksOpponent = requireSpecificDealType && deal is { type: KRTDealBase.Type.Multi, isDealReplay: true };
        if (deal is not null && !lacksOpponent && IsDealTypeRequirementSatisfied(deal.type))
        {
            // TryAdd also writes the deal into the record, so it runs only after the type checks;
            // otherwise a win of the wrong type would use up its deal.
            bool counts = !requireUniqueDeals || KRTCompletedDeals.TryAdd(ref completedDealsString, deal);
            // The value is set, not incremented: with 2 wins stored, this game makes 3. A repeated
            // deal leaves the value alone.
            if (counts)
                SetPendingValue(1);
        }
        return Evaluate(logic);
    }

    /// <summary>Tutorial deals count as random deals.</summary>
    public virtual bool IsDealTypeRequirementSatisfied(KRTDealBase.Type type) =>
        !requireSpecificDealType || type == requiredDealType ||
        (type == KRTDealBase.Type.Tutorial && requiredDealType == KRTDealBase.Type.Random);

    public override void ResetGoalStatProgress()
    {
        // Total and record must be cleared together, or deals won before the reset could not count
        // towards the new total.
        base.ResetGoalStatProgress();
        completedDealsString = "";
    }

    public override bool GetRequiredDealDescription(out KRTDealDescription description)
    {
        if (!requireSpecificDealType)
            return base.GetRequiredDealDescription(out description);
        description = new KRTDealDescription(requiredDealType, "");
        return true;
    }

    public override string GetBackingLogicalOpName() => "Num Game Wins";

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        if (requireUniqueDeals)
            completedDealsString = reader.GetString(COMPLETED_DEALS_KEY, "");
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        if (requireUniqueDeals)
            writer.SetString(COMPLETED_DEALS_KEY, completedDealsString);
    }
}
