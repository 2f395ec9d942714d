namespace KRT.Common;

/// <summary>The status of a progression event relative to its dates.</summary>
public enum KRTProgressionEventStatus { Upcoming, Active, Ending, Inactive }
