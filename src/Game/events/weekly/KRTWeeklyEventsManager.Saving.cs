/*
 * Loads and saves the state of the weekly event, restores badges from a link and fills in
 * analytics. Loading reads the latest known time before the refresh time and the tutorial flag,
 * because both depend on it, and clamps the completed count only once the number of deals is
 * known. Saving writes the same keys. The restore checks the hash, then the count, and then writes
 * completed weeks into the archives, going backwards from the current event.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.WeeklyEvents;

public partial class KRTWeeklyEventsManager
{
    /// <summary>
    /// Keys of the saved data; a changed string makes existing saves fall back to the defaults. The
    /// text of SHOW_PROMPT_KEY says HasShown, but its value is true while the popup still has to be
    /// shown.
    /// </summary>
    private const string DEALS_COMPLETED_KEY = "WeeklyEventDealsCompleted",
        CURRENT_OBJECTIVE_PREFIX = "KRTWeeklyEventsManager.CurrentDealObjective.",
        NEXT_OBJECTIVE_PREFIX = "KRTWeeklyEventsManager.NextDealObjective.",
        REFRESH_KEY = "WeeklyEventRefresh", TUTORIAL_END_KEY = "TutorialEndDate",
        REPLAYS_KEY = "NumReplaysCurrentObjective", PACE_KEY = "PaceOfPrevWeeklyEvent", EARLIER_PACE_KEY = "PaceOfTwicePrevWeeklyEvent",
        DEALS_IN_EVENT_KEY = "DealsInCurrentlyWeeklyEvent", SHOW_PROMPT_KEY = "HasShownNewEventPopupForCurrWeeklyEvent",
        LATEST_DATE_KEY = "WeeklyEventsLatestDateTimeEver";

    /// <summary>The salt of the hash that proves a badge restore link was made for this game.</summary>
    public static string RESTORE_MD5_SALT => KRTServiceSettings.current.restoreSalts.weeklyBadges;

    /// <summary>
    /// The completed deals recorded for a restored week, equal to the largest event size.
    /// </summary>
    private const int RESTORED_DEALS = 30;

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        // Without this key the count and both objectives keep the values they already have.
        if (argReader.HasKey(DEALS_COMPLETED_KEY))
        {
            dealsCompleted = argReader.GetInt(DEALS_COMPLETED_KEY, 0);
            currentDealObjective = LoadObjective(argReader, CURRENT_OBJECTIVE_PREFIX);
            nextDealObjective = LoadObjective(argReader, NEXT_OBJECTIVE_PREFIX);
        }
        latestDateTimeEver = argReader.GetDateTime(LATEST_DATE_KEY, KRTDateTime.Now);
        // Moves the stored time forward to now, but not back if the clock was set to an earlier
        // date.
        UpdateLatestDateTimeEver();
        sessionStartDate = latestDateTimeEver;
        // With no stored refresh time the event counts as expired, so RefreshEventIfNeeded can
        // start a new one.
        nextEventRefreshTime = latestDateTimeEver;
        if (argReader.GetLong(REFRESH_KEY, 0) is > 0 and var ticks)
        {
            var stored = new DateTime(ticks);
            // Moves the time back to hour 0 of its Sunday: Wednesday 15:00 loses 3 days and 15
            // hours, while a Sunday loses only its hours.
            nextEventRefreshTime = stored.AddDays(-(int)stored.DayOfWeek).AddHours(-stored.Hour);
        }
        numReplaysOfCurrentObjective = argReader.GetInt(REPLAYS_KEY, 0);
        archives.LoadMyData(argReader);
        tutorialEndDate = new DateTime(argReader.GetLong(TUTORIAL_END_KEY, 0));
        // An unset end date is saved as 0 ticks, which reads back as DateTime.MinValue and means
        // that no weekly deal was dealt yet.
        isTutorialActive = tutorialEndDate == DateTime.MinValue || tutorialEndDate > latestDateTimeEver;
        paceOfPrevEvent = argReader.GetFloat(PACE_KEY, NO_PACE);
        paceOfTwicePrevEvent = argReader.GetFloat(EARLIER_PACE_KEY, NO_PACE);
        int deals = argReader.GetInt(DEALS_IN_EVENT_KEY, DEFAULT_NUM_DEAL_OBJECTIVES_PER_WEEK);
        dealsInCurrentEvent = deals < 0 ? DEFAULT_NUM_DEAL_OBJECTIVES_PER_WEEK : deals;
        // Needs dealsInCurrentEvent, so it cannot move up to where the count is read.
        dealsCompleted = Math.Clamp(dealsCompleted, 0, dealsInCurrentEvent);
        shouldShowNewEventPopupForCurrEvent = argReader.GetBool(SHOW_PROMPT_KEY, defaultValue: false);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(DEALS_COMPLETED_KEY, dealsCompleted);
        if (currentDealObjective is { } current)
            argWriter.SaveMyDataWithPrefix(current, CURRENT_OBJECTIVE_PREFIX);
        if (nextDealObjective is { } next)
            argWriter.SaveMyDataWithPrefix(next, NEXT_OBJECTIVE_PREFIX);
        argWriter.SetLong(REFRESH_KEY, nextEventRefreshTime.Ticks);
        argWriter.SetLong(TUTORIAL_END_KEY, tutorialEndDate.Ticks);
        argWriter.SetInt(REPLAYS_KEY, numReplaysOfCurrentObjective);
        archives.SaveMyData(argWriter);
        argWriter.SetFloat(PACE_KEY, paceOfPrevEvent);
        argWriter.SetFloat(EARLIER_PACE_KEY, paceOfTwicePrevEvent);
        argWriter.SetInt(DEALS_IN_EVENT_KEY, dealsInCurrentEvent);
        argWriter.SetBool(SHOW_PROMPT_KEY, shouldShowNewEventPopupForCurrEvent);
        argWriter.SetDateTime(LATEST_DATE_KEY, latestDateTimeEver);
    }

    /// <summary>Restores the badges of the given number of weeks before the current one.</summary>
    public void AttemptBadgeCollectionRestoreFromUrl(string restoreParam, string restoreHash)
    {
        if (KRTUtil.CalcMD5(restoreParam + RESTORE_MD5_SALT) != restoreHash)
        {
            KRTLogger.LogError(
                $"Weekly events badge collection restore hash code does not match. Param = {restoreParam}, restore hash = {restoreHash}.");
            return;
        }
        // Text that is not a number becomes -1 and is rejected by the check below, like zero.
        if (!int.TryParse(restoreParam, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count))
            count = -1;
        if (count <= 0)
        {
            KRTLogger.LogError($"Skipping Badge Restore: Number of badges to restore is out of range. Restore badges = {count}.");
            return;
        }
        for (int i = 1; i <= count; i++)
        {
            DateTime start = currentEventStartDate.AddDays(-NUM_DAYS_IN_WEEK * i);
            // Weeks are visited from newest to oldest, so all that follow would also be too early.
            if (start < dateFeatureIntroduced)
                break;
            archives.SetDataForWeek(
                start, start.AddDays(NUM_DAYS_IN_WEEK).AddSeconds(-1), GetWeekIndexForDate(start), KRTWeeklyEventBadgeStatus.COMPLETE,
                viewed: false, RESTORED_DEALS);
        }
    }

    /// <summary>Adds the weekly event's analytics parameters.</summary>
    public void PopulatePlayerData(Dictionary<string, object?> data)
    {
        if (GetCurrentEventDefinition() is not { } definition)
            return;
        data["parameter_current_weekly_event"] = string.Create(
            CultureInfo.InvariantCulture, $"{definition.GetEnglishEventLocationName()}-{currentEventStartDate.Year}");
        if (krtGameLogic.currDealBase is { type: KRTDealBase.Type.WeeklyEvent })
        {
            // One-based: after the third deal is won the completed count is 3, the index stays 2
            // and 3 is sent.
            data["parameter_weekly_event_deal_number"] = GetCurrDealObjectiveIndex() + 1;
            data["parameter_deal_objective_type"] = currentGoal?.name ?? "None";
        }
        data["parameter_weekly_event_status"] =
            (archives.GetArchiveForWeek(currentEventStartDate)?.badgeEarnedStatus ?? default).ToString();
        data["parameter_num_objectives_in_event"] = dealsInCurrentEvent;
        data["parameter_is_weekly_event_tutorial_deal"] = isTutorialActive;
        data["parameter_last_one_event_objs_completed"] = CompletedWeeksAgo(1);
        data["parameter_last_two_event_objs_completed"] = CompletedWeeksAgo(2);

        // Gives 0 for a week without an archive entry.
        string CompletedWeeksAgo(int weeks) =>
            (archives.GetArchiveForWeek(currentEventStartDate.AddDays(-NUM_DAYS_IN_WEEK * weeks))?.dealsCompleted ?? 0)
                .ToString(CultureInfo.InvariantCulture);
    }

    private static KRTDealObjective? LoadObjective(KRTIStorageReader reader, string prefix)
    {
        var objective = new KRTDealObjective();
        reader.LoadMyDataWithPrefix(objective, prefix);
        // An objective without a backing goal counts as not saved, and AssignNextDealObjective
        // then picks a new one.
        return objective.backingGoal is null ? null : objective;
    }
}
