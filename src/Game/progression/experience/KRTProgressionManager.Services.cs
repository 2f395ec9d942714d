/*
 * Grants progression outside of wins, through restore links and a daily login bonus, and turns the
 * progression state into text for analytics and player data. Both grants go through
 * AddExpToPlayer, so levels and titles advance by the same rules as for wins. The login bonus
 * relies on the saved award date and streak count, which change only when a bonus is awarded or
 * data is loaded.
 */
using System.Globalization;

namespace KRT.Common;

// Restore links, analytics and the daily login bonus.
public partial class KRTProgressionManager
{
    /// <summary>The salt of the hash that proves a restore link was made for this game.</summary>
    public static string RESTORE_MD5_SALT => KRTServiceSettings.current.restoreSalts.level;

    private DateTime lastDateLoginBonusAwarded = DateTime.MinValue;
    private int numConsecutiveDaysLoggedIn;

    /// <summary>Restores the player's level from a restore link. It never lowers the level.</summary>
    public void AttemptRestoreFromUrl(string levelText, string hash)
    {
        if (hash != KRTUtil.CalcMD5(levelText + RESTORE_MD5_SALT))
        {
            KRTLogger.LogErrorFormat(
                "Progression restore hash code does not match. Restore level = {0}, restore hash = {1}.", levelText, hash);
            return;
        }
        if (!int.TryParse(levelText, NumberStyles.Integer, CultureInfo.InvariantCulture, out int level) ||
            level <= 0 || level > KRTProgressionLevelData.MAX_LEVEL)
        {
            KRTLogger.LogErrorFormat("Progression restore level is out of range. Restore level = {0}.", levelText);
            return;
        }
        if (GetPlayerLevel() >= level)
            return;
        // With thresholds of 100 and 200 for levels 2 and 3, a level 1 player holding 30
        // experience gets 300 - 30 = 270 and lands exactly on level 3 with 0 left over.
        uint needed = GetTotalExperiencePointsNeededForLevel((uint)level), owned = GetTotalPlayerExp();
        // The comparison keeps the unsigned subtraction from wrapping around. Without a queued
        // delta, the selected title advances at once.
        AddExpToPlayer(needed > owned ? needed - owned : 0, queueDelta: false, allowNewTitleList: true);
        MarkAllTitlesAsSeen();
    }

    /// <summary>The progression parameters of a win's analytics event.</summary>
    public Dictionary<string, string> GetProgressionEventInformation()
    {
        uint level = GetPlayerLevel();
        return new()
        {
            ["progression_currentlevel"] = Text(level),
            ["progression_currentxp"] = Text(GetExpForCurrentPlayerLevel()),
            ["progression_gamesxp"] = Text(GetExpEarnedOnCurrGameWon()),
            ["progression_titlesunlocked"] = Text(
                GetTitlesAvailableForLevel(level).Sum(title => titles.GetLevelForTitle(title.titleID, level))),
        };
    }

    public void PopulatePlayerData(Dictionary<string, string> data)
    {
        data["stat_level"] = Text(GetPlayerLevel());
        data["stat_totalxp"] = Text(GetTotalPlayerExp());
        data["stat_xptolevel"] = Text(GetRemainingExpThresholdForNextPlayerLevel());
    }

    public int GetNumConsecutiveDaysLoggedIn() => numConsecutiveDaysLoggedIn;

    public bool DoesUserHaveLoginBonusAvailable() => DaysSinceLoginBonus() > 0;

    /// <summary>Awards the daily login bonus, which depends on the number of consecutive days.</summary>
    public KRTProgressionDelta? AwardLoginBonusIfAvailable()
    {
        if (!DoesUserHaveLoginBonusAvailable() || dailyLoginBonuses is not { dailyExperiencePointBonuses: { Length: > 0 } bonuses })
            return null;
        // A missed day restarts the streak. This must run before the award date is overwritten
        // below.
        if (DaysSinceLoginBonus() > 1)
            numConsecutiveDaysLoggedIn = 0;
        // The clamp lets a streak longer than the table keep earning its last entry.
        KRTProgressionDelta delta = AddExpToPlayer(
            bonuses[Math.Clamp(numConsecutiveDaysLoggedIn + 1, 0, bonuses.Length - 1)], queueDelta: true, allowNewTitleList: true);
        numConsecutiveDaysLoggedIn++;
        lastDateLoginBonusAwarded = Now;
        return delta;
    }

    private static DateTime Now => KRTServerTimeManager.instance.currentTime;

    /// <summary>
    /// Counts calendar days, not 24-hour spans: from 23:50 to 00:10 is 1. A current date before the
    /// last award gives a negative number, so no bonus is available.
    /// </summary>
    private int DaysSinceLoginBonus() => (Now.Date - lastDateLoginBonusAwarded.Date).Days;

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
