namespace KRT.Common;

/// <summary>What a month of daily challenges earns.</summary>
public enum KRTDailyChallengeTrophyType { None, Bronze, Silver, Gold }
