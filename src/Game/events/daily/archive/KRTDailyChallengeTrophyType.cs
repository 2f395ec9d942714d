namespace KRT.Common;

/// <summary>The trophy earned for a month of daily challenges.</summary>
public enum KRTDailyChallengeTrophyType { None, Bronze, Silver, Gold }
