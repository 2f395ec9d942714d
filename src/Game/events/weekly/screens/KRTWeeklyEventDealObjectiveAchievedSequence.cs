using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>Lights up the task of a weekly deal, before anything else is celebrated.</summary>
public class KRTWeeklyEventDealObjectiveAchievedSequence : KRTWinningSequenceStep
{
    private const float AWARD_DURATION = 1;

    protected override void Begin()
    {
        if (KRTUIManager.instance?.inGameHeader is { } header)
        {
            header.SetObjectiveDescriptionAchievedState(true);
            header.PlayObjectiveAchievedEffect();
        }
        KRTTimerManager.instance.StartCountdownTimer(AWARD_DURATION, _ => Complete());
    }

    public override float GetDuration() => AWARD_DURATION;
}
