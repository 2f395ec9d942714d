namespace KRT.WeeklyEvents;

/// <summary>The status of a week's badge. It only increases, and the values are saved.</summary>
public enum KRTWeeklyEventBadgeStatus { NONE, STARTED, MIDWAY, COMPLETE }
