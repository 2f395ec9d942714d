namespace KRT.UI;

/// <summary>The ids of the play menu's buttons.</summary>
public enum PlayMenuButtons { RandomDeal, ReplayDeal, WinningDeal, WeeklyEvents, NumberedDeal, DailyChallenge, Multiplayer, Close }
