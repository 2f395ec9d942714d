using KRT.Core;

namespace KRT.Common;

/// <summary>A few deals with a task, new every week.</summary>
public abstract class KRTWeeklyEventsManager : KRTSingletonManagerBehaviour<KRTWeeklyEventsManager>
{
    public static bool IsFeatureAvailable => false;

    public bool eventCompleted { get; protected set; }

    public abstract bool ShouldAutoCompleteForCurrDealObjective();

    public abstract void OnDealComplete();

    public abstract void OnEventDealReset();

    public abstract void ClearCurrDeal();
}
