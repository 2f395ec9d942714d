namespace KRT.UI;

/// <summary>What the play menu can offer.</summary>
public enum PlayMenuButtons { RandomDeal, ReplayDeal, WinningDeal, WeeklyEvents, NumberedDeal, DailyChallenge, Multiplayer, Close }
