namespace KRT.Common;

/// <summary>The experience bar fills.</summary>
public class KRTVictoryExperienceAnimationSequence : KRTWinningSequenceStep;
