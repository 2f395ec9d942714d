namespace KRT.Common;

/// <summary>The victory banner.</summary>
public class KRTVictoryAnimationSequence : KRTWinningSequenceStep;
