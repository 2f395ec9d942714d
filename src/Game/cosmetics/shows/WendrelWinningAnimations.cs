using KRT.Common;

namespace Wendrel;

/// <summary>The card shows of this game.</summary>
public class WendrelWinningAnimations : KRTWinningAnimations;
