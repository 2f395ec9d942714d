using KRT.UI.DailyChallenges;

namespace KRT.UI;

/// <summary>The crowns of a solved daily challenge.</summary>
public class KRTCrownImageBank : KRTTypedHotSwapImageBank<CrownImages>;
