namespace KRT.Common;

// The experience that a win earns, and leveling up.
public partial class KRTProgressionManager
{
    /// <summary>The hour at which the count of the day's wins is reset.</summary>
    public const int firstWinOfTheDayResetHour = 0;

    /// <summary>A first win dated further in the future came from a wrong clock. A change of time zone stays within this limit.</summary>
    private const int MOST_DAYS_OF_CLOCK_CHANGE = 2;

    private DateTime lastFirstWinOfTheDayTime;

    /// <summary>The number of wins today, including the first.</summary>
    public int numWinsForCurrentDay { get; private set; }

    /// <summary>Whether the last added experience led to a new level.</summary>
    public bool newLevelGained { get; private set; }

    /// <summary>Adds the experience for a win, with its bonuses, and queues a delta to show it.</summary>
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

    public uint GetExpEarnedOnCurrGameWon() => GetExpEarnedOnGameWon(KRTGameLogic.instance.currDealBase);

    public void UpdateNumberOfWinsToday()
    {
        if (QualifiesForFirstWinOfTheDay())
        {
            numWinsForCurrentDay = 0;
            lastFirstWinOfTheDayTime = KRTDateTime.Now;
        }
        numWinsForCurrentDay++;
    }

    /// <summary>Whether the reset hour has passed since the last first win of the day.</summary>
    public bool QualifiesForFirstWinOfTheDay()
    {
        if ((lastFirstWinOfTheDayTime - KRTDateTime.Now).TotalDays > MOST_DAYS_OF_CLOCK_CHANGE)
            return true;
        DateTime boundary = lastFirstWinOfTheDayTime.Date.AddHours(firstWinOfTheDayResetHour);
        if (lastFirstWinOfTheDayTime.Hour >= firstWinOfTheDayResetHour)
            boundary = boundary.AddDays(1);
        return KRTDateTime.Now >= boundary;
    }

    /// <summary>Adds experience, which may raise the level several times.</summary>
    /// <param name="queueDelta">
    /// Queues the delta to be shown later. The bar and the selected title do not change until it is dequeued.
    /// </param>
    /// <param name="allowNewTitleList">Marks the titles earned as new.</param>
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
                // While the gender is unknown a gendered title is not marked as new, because the list might show it under another name.
                if (allowNewTitleList && (GetTitleGenderSelected() != KRTGender.Unknown || AreAllTitlesGenderNeutral()))
                    newTitleIDs.Add(title.titleID);
                if (!queueDelta)
                    AutoLevelTitleIfNeeded(level, level + 1);
            }
            progressionProfile.SetPlayerProgressionLevel(level + 1);
            total -= threshold;
        }
        // At the maximum level the bar stops just short of full.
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

    /// <summary>The experience needed to reach this level from the previous one.</summary>
    public uint GetExpThresholdForLevel(uint level) => levelData.GetExperiencePointsNeededForLevel(level);

    public uint GetExpThresholdForNextPlayerLevel() => GetExpThresholdForLevel(GetPlayerLevel() + 1);

    /// <summary>Returns 0 if the player earned more under an earlier level table than the level now needs.</summary>
    public uint GetRemainingExpThresholdForNextPlayerLevel() =>
        Math.Max(GetExpThresholdForNextPlayerLevel(), GetExpForCurrentPlayerLevel()) - GetExpForCurrentPlayerLevel();

    public uint GetTotalExperiencePointsNeededForLevel(uint level) => levelData.GetTotalExperiencePointsNeededForLevel(level);

    public uint GetTotalPlayerExp() => GetTotalExperiencePointsNeededForLevel(GetPlayerLevel()) + GetExpForCurrentPlayerLevel();

    /// <summary>Whether the player's level is a multiple of the significant level-up interval.</summary>
    public bool GetIsOnSignificantLevel()
    {
        uint interval = levelData.GetSignificantLevelUpInterval(), level = GetPlayerLevel();
        return interval == 0 ? level == 0 : level % interval == 0;
    }
}
