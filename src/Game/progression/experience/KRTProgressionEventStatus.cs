namespace KRT.Common;

/// <summary>How far an experience event is.</summary>
public enum KRTProgressionEventStatus { Upcoming, Active, Ending, Inactive }
