namespace KRT.Common;

/// <summary>
/// What wins are worth and how far apart the levels lie. The last threshold counts for all levels beyond it; from level 2 on
/// each has to be above 0.
/// </summary>
public class KRTProgressionLevelData
{
    /// <summary>More than a lifetime of play reaches. It bounds what a save or a link may claim.</summary>
    public const uint MAX_LEVEL = 10_000;

    /// <summary>No level needs more experience, so no player holds more within one.</summary>
    public const uint MAX_THRESHOLD = 100_000;

    private const int FIRST_EARNED_LEVEL = 2;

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

    public uint GetExperiencePointsNeededForLevel(uint level) =>
        levelData[Math.Min(level, (uint)levelData.Length - 1)].experiencePointThreshold;

    /// <summary>From the very beginning.</summary>
    public uint GetTotalExperiencePointsNeededForLevel(uint level)
    {
        uint total = 0;
        for (uint i = 0; i <= Math.Min(level, MAX_LEVEL); i++)
            total += GetExperiencePointsNeededForLevel(i);
        return total;
    }

    /// <summary>Throws when the table has a level that costs nothing or too much.</summary>
    public void Validate()
    {
        if (levelData.Length == 0)
            throw new InvalidDataException("The level table is empty.");
        for (uint level = FIRST_EARNED_LEVEL; level <= Math.Max(FIRST_EARNED_LEVEL, levelData.Length); level++)
        {
            if (GetExperiencePointsNeededForLevel(level) is 0 or > MAX_THRESHOLD)
                throw new InvalidDataException($"The threshold of level {level} has to lie between 1 and {MAX_THRESHOLD}.");
        }
    }

    /// <summary>Begins a table of so many levels anew.</summary>
    public void ClearLevelData(int count) => levelData = new KRTLevelData[count];

    public void AddNewLevel(int level, uint exp) => levelData[level] = new KRTLevelData(exp);
}
