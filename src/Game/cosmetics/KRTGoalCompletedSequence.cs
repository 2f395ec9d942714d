namespace KRT.Common;

/// <summary>Goals are awarded.</summary>
public class KRTGoalCompletedSequence : KRTWinningSequenceStep;
