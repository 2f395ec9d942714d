using KRT.UI.DailyChallenges;

namespace KRT.UI;

/// <summary>The image bank of daily challenge crowns.</summary>
public class KRTCrownImageBank : KRTTypedHotSwapImageBank<CrownImages>;
