namespace KRT.UI;

/// <summary>The icons of the header's deal type button.</summary>
public enum WinningDealImages { Default, Winning, Daily, Numbered, Local }
