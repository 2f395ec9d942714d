namespace KRT.UI;

/// <summary>What the header's deal button can show.</summary>
public enum WinningDealImages { Default, Winning, Daily, Numbered, Local }
