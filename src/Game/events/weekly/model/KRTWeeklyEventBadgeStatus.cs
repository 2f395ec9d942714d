namespace KRT.WeeklyEvents;

/// <summary>How far a week's badge has come. It only rises; the numbers are stored.</summary>
public enum KRTWeeklyEventBadgeStatus { NONE, STARTED, MIDWAY, COMPLETE }
