namespace KRT.UI;

/// <summary>The icon of the header's button for each kind of deal.</summary>
public class KRTWinningDealImageBank : KRTTypedHotSwapImageBank<WinningDealImages>;
