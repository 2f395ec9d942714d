using KRT.Common;

namespace KRT.WeeklyEvents;

/// <summary>The archive of one weekly event: its dates, badge and completed deals.</summary>
public sealed class KRTWeeklyEventsWeekArchive : KRTISaveable
{
    private const string ID_KEY = "Id", START_DATE_KEY = "StartDate", END_DATE_KEY = "EndDate", BADGE_EARNED_KEY = "BadgeEarned",
        VIEWED_KEY = "Viewed", DEALS_COMPLETED_KEY = "DealsCompleted";

    /// <summary>The week of the year, which is the index of the event's definition.</summary>
    public int definitionId { get; set; }

    public DateTime startDate { get; set; }

    /// <summary>The last second of the week.</summary>
    public DateTime endDate { get; set; }

    public KRTWeeklyEventBadgeStatus badgeEarnedStatus { get; set; }

    /// <summary>Whether the player has seen the badge on the badge page.</summary>
    public bool viewed { get; set; }

    public int dealsCompleted { get; set; }

    public bool hasBeenCompleted => badgeEarnedStatus == KRTWeeklyEventBadgeStatus.COMPLETE;

    public bool hasBeenAttempted => badgeEarnedStatus != KRTWeeklyEventBadgeStatus.NONE;

    public bool hasMidwayBeenEarned => badgeEarnedStatus >= KRTWeeklyEventBadgeStatus.MIDWAY;

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(ID_KEY, definitionId);
        writer.SetDateTime(START_DATE_KEY, startDate);
        writer.SetDateTime(END_DATE_KEY, endDate);
        writer.SetBool(VIEWED_KEY, viewed);
        writer.SetInt(BADGE_EARNED_KEY, (int)badgeEarnedStatus);
        writer.SetInt(DEALS_COMPLETED_KEY, dealsCompleted);
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        definitionId = reader.GetInt(ID_KEY, 0);
        startDate = reader.GetDateTime(START_DATE_KEY, DateTime.MinValue);
        endDate = reader.GetDateTime(END_DATE_KEY, DateTime.MinValue);
        viewed = reader.GetBool(VIEWED_KEY, defaultValue: false);
        badgeEarnedStatus = reader.GetEnum<KRTWeeklyEventBadgeStatus>(BADGE_EARNED_KEY, default);
        dealsCompleted = reader.GetInt(DEALS_COMPLETED_KEY, 0);
    }
}
