using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>The winning sequence that highlights the achieved deal objective in the header. It runs before the other sequences.</summary>
public class KRTWeeklyEventDealObjectiveAchievedSequence : KRTWinningSequenceStep
{
    private const float AWARD_DURATION = 1;

    protected override void Begin()
    {
        if (KRTUIManager.instance.inGameHeader is { } header)
        {
            header.SetObjectiveDescriptionAchievedState(true);
            header.PlayObjectiveAchievedEffect();
        }
        KRTTimerManager.instance.StartCountdownTimer(AWARD_DURATION, _ => Complete());
    }

    public override float GetDuration() => AWARD_DURATION;
}
