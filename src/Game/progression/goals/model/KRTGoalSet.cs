using KRT.Common;

namespace KRT.Goals;

/// <summary>A set of three goals, one per standard slot.</summary>
public sealed class KRTGoalSet : KRTISaveable
{
    public KRTGoal? slot1;
    public KRTGoal? slot2;
    public KRTGoal? slot3;

    public void TransitionToNewSet(KRTGoalSet newSet) => (slot1, slot2, slot3) = (newSet.slot1, newSet.slot2, newSet.slot3);

    public void ResetToEmpty() => slot1 = slot2 = slot3 = null;

    public bool HasValues() => slot1 is not null && slot2 is not null && slot3 is not null;

    // Empty, because the goals manager owns, updates and saves the goals.
    public void UpdateGoals() { }

    public void SaveMyData(KRTIStorageWriter writer) { }

    public void LoadMyData(KRTIStorageReader reader) { }
}
