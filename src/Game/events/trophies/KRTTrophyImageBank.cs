namespace KRT.UI;

/// <summary>The plain trophies, and the empty place of a month without one.</summary>
public class KRTTrophyImageBank : KRTTypedHotSwapImageBank<TrophyImages>;
