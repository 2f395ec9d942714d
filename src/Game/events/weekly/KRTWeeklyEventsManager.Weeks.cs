/*
 * Works out the week of the current event, its definition and the number of its deals.
 * RefreshEventIfNeeded drives the change of week: it records the pace of an unfinished event,
 * derives the next deal count from the last two paces, resets the progress and assigns the first
 * objective. A completed deal goes through UpdateCurrWeekData, which updates the archive and, on
 * completion, records the pace. Expiry is measured against latestDateTimeEver rather than the
 * clock.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.WeeklyEvents;

// When a weekly event starts, which definition it uses and how many deals it has.
public partial class KRTWeeklyEventsManager
{
    private const int NUM_WEEKS_IN_YEAR = KRTWeeklyEventsData.NUM_WEEKS_IN_YEAR, NUM_DAYS_IN_WEEK = 7;
    private const int DEFAULT_NUM_DEAL_OBJECTIVES_PER_WEEK = 10,
        MIN_NUM_DEAL_OBJECTIVES_PER_WEEK = 5, MAX_NUM_DEAL_OBJECTIVES_PER_WEEK = 30, WEEKLY_EVENT_REFRESH_HOUR = 0;
    private const DayOfWeek WEEKLY_EVENT_REFRESH_DAY_OF_WEEK = DayOfWeek.Sunday;
    private const float NO_PACE = -1;

    private static readonly DateTime dateFeatureIntroduced = new(2022, 1, 1);

    // The objectives completed in the last two events played, scaled up if days were left.
    private float paceOfPrevEvent = NO_PACE, paceOfTwicePrevEvent = NO_PACE;

    /// <summary>The latest time ever seen, so that setting the clock back does not return to an earlier week.</summary>
    private DateTime latestDateTimeEver;

    /// <summary>
    /// nextEventRefreshTime is when the current event ends and also gives its start;
    /// sessionStartDate picks the week's block of objectives.
    /// </summary>
    private DateTime nextEventRefreshTime, sessionStartDate, tutorialEndDate;
    private bool isTutorialActive, shouldShowNewEventPopupForCurrEvent;

    public int dealsCompleted { get; private set; }

    public int dealsInCurrentEvent { get; private set; } = DEFAULT_NUM_DEAL_OBJECTIVES_PER_WEEK;

    /// <summary>
    /// Rounds up: 10 deals give 5, and 5 give 3.
    /// </summary>
    public int dealsToEventMidway => (dealsInCurrentEvent + 1) / 2;

    public bool eventCompleted => dealsCompleted >= dealsInCurrentEvent;

    public DateTime currentEventStartDate => nextEventRefreshTime.AddDays(-NUM_DAYS_IN_WEEK);

    public KRTWeeklyEventDefinition? GetCurrentEventDefinition() =>
        GetWeeklyEventDefinitionById(GetWeekIndexForDate(currentEventStartDate));

    public KRTWeeklyEventDefinition? GetWeeklyEventDefinitionById(int id) =>
        id >= 0 && id < weeklyEventsData.eventDefinitions.Count ? weeklyEventsData.eventDefinitions[id] : null;

    /// <summary>From 0 to 52. The first days of January may still belong to the last week of the old year.</summary>
    public static int GetWeekIndexForDate(DateTime date)
    {
        int week = KRTUtil.GetWeekOfYear(date, CalendarWeekRule.FirstFullWeek, WEEKLY_EVENT_REFRESH_DAY_OF_WEEK);
        int weeksInYear = KRTUtil.GetTotalNumberOfWeeksInYear(date.Year, CalendarWeekRule.FirstFullWeek, WEEKLY_EVENT_REFRESH_DAY_OF_WEEK);
        // Week 1 becomes 0. The remainder keeps the index below the year's total, so week 53 in a
        // year counted as 52 wraps to 0.
        return (week - 1) % weeksInYear;
    }

    public int GetCurrentWeekIndex() => GetWeekIndexForDate(sessionStartDate);

    public virtual int GetExtraPaceOffset() => 0;

    /// <summary>Starts a new weekly event if the refresh time has passed.</summary>
    public void RefreshEventIfNeeded(bool force)
    {
        DateTime next = GetNextRefreshDate();
        // Unless forced, goes on only when the latest time has reached the refresh time or when
        // that lies beyond the coming Sunday.
        if (!IsFeatureEnabled() || (!force && nextEventRefreshTime <= next && latestDateTimeEver < nextEventRefreshTime))
            return;
        sessionStartDate = latestDateTimeEver;
        // A completed event has already recorded its pace, and a second time would push out the
        // older value. This has to happen before dealsCompleted and the refresh time change.
        if (!eventCompleted)
            RecordPaceOfCurrentEvent();
        dealsInCurrentEvent = GetNumDealsForNextEvent();
        dealsCompleted = 0;
        shouldShowNewEventPopupForCurrEvent = true;
        // With both null, AssignNextDealObjective looks up the objective at index 0 instead of
        // resetting the old one.
        currentDealObjective = nextDealObjective = null;
        if (krtGameLogic is { IsGameInProgress: true, currDealBase.type: KRTDealBase.Type.WeeklyEvent })
            ClearCurrDeal();
        // Set before the assignment, whose header update takes the theme from the current event's
        // definition.
        nextEventRefreshTime = next;
        AssignNextDealObjective();
    }

    private void UpdateLatestDateTimeEver()
    {
        if (KRTDateTime.Now > latestDateTimeEver)
            latestDateTimeEver = KRTDateTime.Now;
    }

    /// <summary>The start of next Sunday.</summary>
    private DateTime GetNextRefreshDate() =>
        KRTUtil.FindNextDayAfterDate(latestDateTimeEver.Date, WEEKLY_EVENT_REFRESH_DAY_OF_WEEK).AddHours(WEEKLY_EVENT_REFRESH_HOUR);

    // Finishing early raises the pace, which gives later events more deals.
    private void RecordPaceOfCurrentEvent()
    {
        if (dealsCompleted <= 0)
            return;
        int daysLeft = (int)(nextEventRefreshTime - latestDateTimeEver).TotalDays;
        paceOfTwicePrevEvent = paceOfPrevEvent;
        // 10 deals finished with 4 days left count as 14, with 2 or 3 days as 12, otherwise as 10.
        paceOfPrevEvent = dealsCompleted * (daysLeft >= 4 ? 1.4f : daysLeft >= 2 ? 1.2f : 1);
    }

    private int GetNumDealsForNextEvent()
    {
        // The tutorial ignores pace and limits, and uses its whole list.
        if (isTutorialActive)
            return tutorialDealObjectives.Count;
        float last = paceOfPrevEvent < 0 ? DEFAULT_NUM_DEAL_OBJECTIVES_PER_WEEK : paceOfPrevEvent;
        float beforeLast = paceOfTwicePrevEvent < 0 ? last : paceOfTwicePrevEvent;
        // Paces of 14 and 11 average 12.5, which Round takes to the even 12. A missing older pace
        // repeats the last one, and a missing last pace counts as 10.
        int count = (int)MathF.Round((last + beforeLast) * 0.5f) + GetExtraPaceOffset();
        return Math.Clamp(count, MIN_NUM_DEAL_OBJECTIVES_PER_WEEK, MAX_NUM_DEAL_OBJECTIVES_PER_WEEK);
    }

    private void UpdateCurrWeekData()
    {
        // Checked from the top down; with 10 deals, 1 gives STARTED, 5 MIDWAY and 10 COMPLETE.
        KRTWeeklyEventBadgeStatus status =
            eventCompleted ? KRTWeeklyEventBadgeStatus.COMPLETE
            : dealsCompleted >= dealsToEventMidway ? KRTWeeklyEventBadgeStatus.MIDWAY
            : dealsCompleted > 0 ? KRTWeeklyEventBadgeStatus.STARTED
            : KRTWeeklyEventBadgeStatus.NONE;
        if (status == KRTWeeklyEventBadgeStatus.COMPLETE)
            RecordPaceOfCurrentEvent();
        archives.SetDataForWeek(
            currentEventStartDate, nextEventRefreshTime.AddSeconds(-1), GetWeekIndexForDate(currentEventStartDate), status,
            viewed: false, dealsCompleted);
    }
}
