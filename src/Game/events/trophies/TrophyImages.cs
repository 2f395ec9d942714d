namespace KRT.UI;

/// <summary>The image of a month: its trophy, or a placeholder that looks different while the month is selected.</summary>
public enum TrophyImages { None, SelectedNone, Bronze, Silver, Gold }
