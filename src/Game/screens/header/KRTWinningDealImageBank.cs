namespace KRT.UI;

/// <summary>The image bank with the header button's icon for each deal type.</summary>
public class KRTWinningDealImageBank : KRTTypedHotSwapImageBank<WinningDealImages>;
