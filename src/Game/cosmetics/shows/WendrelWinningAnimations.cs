using KRT.Common;

namespace Wendrel;

/// <summary>The winning animations of this game.</summary>
public class WendrelWinningAnimations : KRTWinningAnimations;
