namespace KRT.UI;

/// <summary>The image bank of the plain trophies and of the placeholder for a month without one.</summary>
public class KRTTrophyImageBank : KRTTypedHotSwapImageBank<TrophyImages>;
