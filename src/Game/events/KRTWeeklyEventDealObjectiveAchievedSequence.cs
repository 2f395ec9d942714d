namespace KRT.Common;

/// <summary>Says that the task of a weekly deal is done.</summary>
public class KRTWeeklyEventDealObjectiveAchievedSequence : KRTWinningSequenceStep;
