namespace KRT.Common;

/// <summary>The catalogue of card shows.</summary>
public class KRTWinningAnimationsList;
