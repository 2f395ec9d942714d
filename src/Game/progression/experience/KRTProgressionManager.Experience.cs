namespace KRT.Common;

// What a win is worth, and the way up the levels.
public partial class KRTProgressionManager
{
    /// <summary>The hour at which a new day of wins begins.</summary>
    public const int firstWinOfTheDayResetHour = 0;

    /// <summary>A first win further ahead was dated by a wrong clock; travel between time zones stays within it.</summary>
    private const int MOST_DAYS_OF_CLOCK_CHANGE = 2;

    private DateTime lastFirstWinOfTheDayTime;

    /// <summary>Won games since the day's first win.</summary>
    public int numWinsForCurrentDay { get; private set; }

    /// <summary>Whether the last gain led to a new level.</summary>
    public bool newLevelGained { get; private set; }

    /// <summary>Adds what a won deal brings, and queues it to be shown.</summary>
    public virtual KRTGameWonExpResult AddExpForGameWon(KRTDealBase deal, KRTDailyChallengeResults dailyResults)
    {
        var result = new KRTGameWonExpResult(GetExpEarnedOnGameWon(deal));
        UpdateNumberOfWinsToday();
        AddBonusExpForGameWon(deal, dailyResults, result);
        AddExpToPlayer(result.GetTotalExpApplied(), queueDelta: true, allowNewTitleList: true);
        return result;
    }

    public virtual void AddBonusExpForGameWon(KRTDealBase deal, KRTDailyChallengeResults dailyResults, KRTGameWonExpResult result)
    {
        AddNthWinOfDayBonus(result);
        AddExtraWinBonus(result);
    }

    public void AddNthWinOfDayBonus(KRTGameWonExpResult result)
    {
        KRTGameWonExpResult.BonusType type = numWinsForCurrentDay switch
        {
            1 => KRTGameWonExpResult.BonusType.FirstWinOfTheDay,
            5 => KRTGameWonExpResult.BonusType.FifthWinOfTheDay,
            10 => KRTGameWonExpResult.BonusType.TenthWinOfTheDay,
            _ => KRTGameWonExpResult.BonusType.None,
        };
        if (type != KRTGameWonExpResult.BonusType.None)
            result.AddBonus(type, levelData.GetNthWinOfTheDayBonusXp(type));
    }

    public void AddExtraWinBonus(KRTGameWonExpResult result) =>
        result.AddBonus(KRTGameWonExpResult.BonusType.ExtraWin, levelData.GetExtraWinBonusXp());

    public virtual uint GetExpEarnedOnGameWon(KRTDealBase? deal) => levelData.GetExpEarnedOnGameWon();

    public uint GetExpEarnedOnCurrGameWon() => GetExpEarnedOnGameWon(KRTGameLogic.instance?.currDealBase);

    public void UpdateNumberOfWinsToday()
    {
        if (QualifiesForFirstWinOfTheDay())
        {
            numWinsForCurrentDay = 0;
            lastFirstWinOfTheDayTime = KRTDateTime.Now;
        }
        numWinsForCurrentDay++;
    }

    /// <summary>Whether a midnight has passed since the last day's first win.</summary>
    public bool QualifiesForFirstWinOfTheDay()
    {
        if ((lastFirstWinOfTheDayTime - KRTDateTime.Now).TotalDays > MOST_DAYS_OF_CLOCK_CHANGE)
            return true;
        DateTime boundary = lastFirstWinOfTheDayTime.Date.AddHours(firstWinOfTheDayResetHour);
        if (lastFirstWinOfTheDayTime.Hour >= firstWinOfTheDayResetHour)
            boundary = boundary.AddDays(1);
        return KRTDateTime.Now >= boundary;
    }

    /// <summary>Adds experience, which may lead up several levels.</summary>
    /// <param name="queueDelta">
    /// The gain is shown later: until it is taken from the queue, the bar stands where it stood, and so does the title.
    /// </param>
    /// <param name="allowNewTitleList">Titles earned on the way are marked as new.</param>
    public KRTProgressionDelta AddExpToPlayer(uint exp, bool queueDelta, bool allowNewTitleList)
    {
        uint startingLevel = GetPlayerLevel(), startingExp = GetExpForCurrentPlayerLevel();
        ulong total = (ulong)startingExp + exp;
        newLevelGained = false;
        while (total >= GetExpThresholdForNextPlayerLevel() && GetPlayerLevel() < KRTProgressionLevelData.MAX_LEVEL)
        {
            uint level = GetPlayerLevel(), threshold = GetExpThresholdForNextPlayerLevel();
            newLevelGained = true;
            if (GetNewestTitleForLevel(level + 1) is { } title && title != GetNewestTitleForLevel(level))
            {
                // Nobody is told of a title that he may not find under that name.
                if (allowNewTitleList && (GetTitleGenderSelected() != KRTGender.Unknown || AreAllTitlesGenderNeutral()))
                    newTitleIDs.Add(title.titleID);
                if (!queueDelta)
                    AutoLevelTitleIfNeeded(level, level + 1);
            }
            progressionProfile.SetPlayerProgressionLevel(level + 1);
            total -= threshold;
        }
        // On the highest level the bar stops just short of full.
        uint endingExp = (uint)Math.Min(total, GetExpThresholdForNextPlayerLevel() - 1);
        progressionProfile.SetExpForCurrentPlayerProgressionLevel(endingExp);
        var delta = new KRTProgressionDelta(exp, startingLevel, startingExp, GetPlayerLevel(), endingExp);
        if (queueDelta)
            progressionDeltaQueue.Add(delta);
        ReportProgressionLeaderboardData();
        return delta;
    }

    public virtual void ReportProgressionLeaderboardData() { }

    public uint GetPlayerLevel() => progressionProfile?.GetPlayerProgressionLevel() ?? 0;

    public uint GetExpForCurrentPlayerLevel() => progressionProfile.GetExpForCurrentPlayerProgressionLevel();

    /// <summary>What has to be gathered within the level before.</summary>
    public uint GetExpThresholdForLevel(uint level) => levelData.GetExperiencePointsNeededForLevel(level);

    public uint GetExpThresholdForNextPlayerLevel() => GetExpThresholdForLevel(GetPlayerLevel() + 1);

    /// <summary>0 for a player who gathered more under an earlier table than the level needs now.</summary>
    public uint GetRemainingExpThresholdForNextPlayerLevel() =>
        Math.Max(GetExpThresholdForNextPlayerLevel(), GetExpForCurrentPlayerLevel()) - GetExpForCurrentPlayerLevel();

    public uint GetTotalExperiencePointsNeededForLevel(uint level) => levelData.GetTotalExperiencePointsNeededForLevel(level);

    public uint GetTotalPlayerExp() => GetTotalExperiencePointsNeededForLevel(GetPlayerLevel()) + GetExpForCurrentPlayerLevel();

    /// <summary>Whether the player stands on a round level, which is celebrated.</summary>
    public bool GetIsOnSignificantLevel()
    {
        uint interval = levelData.GetSignificantLevelUpInterval(), level = GetPlayerLevel();
        return interval == 0 ? level == 0 : level % interval == 0;
    }
}
