namespace KRT.UI;

/// <summary>What a month shows: its trophy, or an empty place, which looks different while the month is chosen.</summary>
public enum TrophyImages { None, SelectedNone, Bronze, Silver, Gold }
