namespace KRT.Common;

/// <summary>
/// What wins are worth and how far apart the levels lie. The last threshold counts for all levels beyond it; from level 2 on
/// each has to be above 0.
/// </summary>
public class KRTProgressionLevelData
{
    public uint expEarnedOnGameWon { get; set; }

    public uint firstWinOfTheDayExpBonus { get; set; } = 100;

    public uint fifthWinOfTheDayExpBonus { get; set; } = 100;

    public uint tenthWinOfTheDayExpBonus { get; set; } = 100;

    /// <summary>Added to every win.</summary>
    public uint extraWinExpBonus { get; set; } = 50;

    /// <summary>One entry for each level, counted from 0; players start at level 1.</summary>
    public KRTLevelData[] levelData { get; set; } = [new(0)];

    /// <summary>Every level that it divides is celebrated.</summary>
    public uint significantLevelUpInterval { get; set; } = 50;

    public virtual uint GetExpEarnedOnGameWon() => expEarnedOnGameWon;

    public uint GetExtraWinBonusXp() => extraWinExpBonus;

    public uint GetSignificantLevelUpInterval() => significantLevelUpInterval;

    public uint GetNthWinOfTheDayBonusXp(KRTGameWonExpResult.BonusType type) => type switch
    {
        KRTGameWonExpResult.BonusType.FirstWinOfTheDay => firstWinOfTheDayExpBonus,
        KRTGameWonExpResult.BonusType.FifthWinOfTheDay => fifthWinOfTheDayExpBonus,
        KRTGameWonExpResult.BonusType.TenthWinOfTheDay => tenthWinOfTheDayExpBonus,
        _ => 0,
    };

    public uint GetExperiencePointsNeededForLevel(uint level) => levelData[Math.Min(level, (uint)levelData.Length - 1)].experiencePointThreshold;

    /// <summary>From the very beginning.</summary>
    public uint GetTotalExperiencePointsNeededForLevel(uint level)
    {
        uint total = 0;
        for (uint i = 0; i <= level; i++)
            total += GetExperiencePointsNeededForLevel(i);
        return total;
    }

    /// <summary>Begins a table of so many levels anew.</summary>
    public void ClearLevelData(int count) => levelData = new KRTLevelData[count];

    public void AddNewLevel(int level, uint exp) => levelData[level] = new KRTLevelData(exp);
}
