namespace KRT.UI.DailyChallenges;

/// <summary>The pictures of a month's tile.</summary>
public enum TrophyImages { None, SelectedNone, Bronze, Silver, Gold }
