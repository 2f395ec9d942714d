namespace KRT.Common;

/// <summary>
/// The experience for wins and the threshold of each level. The last threshold applies to all higher levels; from level 2 on each must be
/// above 0.
/// </summary>
public class KRTProgressionLevelData
{
    /// <summary>Higher than a lifetime of play can reach. It limits the level accepted from a save or a restore link.</summary>
    public const uint MAX_LEVEL = 10_000;

    /// <summary>The upper limit of a level's threshold, and so of the experience that a player can hold within a level.</summary>
    public const uint MAX_THRESHOLD = 100_000;

    private const int FIRST_EARNED_LEVEL = 2;

    public uint expEarnedOnGameWon { get; set; }

    public uint firstWinOfTheDayExpBonus { get; set; } = 100;

    public uint fifthWinOfTheDayExpBonus { get; set; } = 100;

    public uint tenthWinOfTheDayExpBonus { get; set; } = 100;

    /// <summary>Added to every win.</summary>
    public uint extraWinExpBonus { get; set; } = 50;

    /// <summary>Indexed by level from 0; players start at level 1.</summary>
    public KRTLevelData[] levelData { get; set; } = [new(0)];

    /// <summary>Levels that are a multiple of this are significant and get a celebration.</summary>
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

    /// <summary>The sum of all thresholds up to this level.</summary>
    public uint GetTotalExperiencePointsNeededForLevel(uint level)
    {
        uint total = 0;
        for (uint i = 0; i <= Math.Min(level, MAX_LEVEL); i++)
            total += GetExperiencePointsNeededForLevel(i);
        return total;
    }

    /// <summary>Throws if the table is empty, or if a threshold is 0 or above <see cref="MAX_THRESHOLD"/>.</summary>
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

    /// <summary>Replaces the table with an empty one of this many levels.</summary>
    public void ClearLevelData(int count) => levelData = new KRTLevelData[count];

    public void AddNewLevel(int level, uint exp) => levelData[level] = new KRTLevelData(exp);
}
