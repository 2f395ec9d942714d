using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>Lights up the task of a weekly deal, before anything else is celebrated.</summary>
public class KRTWeeklyEventDealObjectiveAchievedSequence : KRTIWinningSequence
{
    private const float AWARD_DURATION = 1;

    public bool canBeSkipped => false;

    public bool canBeAutoSkipped => false;

    public void StartSequence(Action? onCompleted)
    {
        if (KRTUIManager.instance?.inGameHeader is { } header)
        {
            header.SetObjectiveDescriptionAchievedState(true);
            header.PlayObjectiveAchievedEffect();
        }
        KRTTimerManager.instance.StartCountdownTimer(AWARD_DURATION, _ => onCompleted?.Invoke());
    }

    public void CancelSequence(bool performCallback, bool immediate) { }

    public void SkipSequence() { }

    public float GetDuration() => AWARD_DURATION;

    public void DoUpdate(KRTTimeVals timeVals) { }
}
