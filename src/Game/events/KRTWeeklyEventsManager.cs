/*
 * Defines the weekly event manager: subclasses handle the course of a deal, while the base
 * supplies defaults that mean no event, no easing and no text.
 */
using KRT.Core;

namespace KRT.Common;

/// <summary>A few deals with a task, new every week.</summary>
public abstract class KRTWeeklyEventsManager : KRTSingletonManagerBehaviour<KRTWeeklyEventsManager>
{
    public static bool IsFeatureAvailable => false;

    public bool eventCompleted { get; protected set; }

    public virtual KRTWeeklyEventDefinition? GetCurrentEventDefinition() => null;

    /// <summary>
    /// IsFeatureAvailable is checked first and is false, so this base version returns false
    /// whatever eventCompleted holds.
    /// </summary>
    public virtual bool ShouldShowPlayfieldButton() => IsFeatureAvailable && !eventCompleted;

    /// <summary>Whether the next try has an easier task.</summary>
    public virtual bool WillNextDealEase() => false;

    public virtual void ReplayOrEaseDealObjective() { }

    public virtual string GetDealObjectiveText() => "";

    public virtual string GetDealObjectiveSoftFailPopupBodyText() => "";

    public abstract bool ShouldAutoCompleteForCurrDealObjective();

    public abstract void OnDealComplete();

    public abstract void OnEventDealReset();

    public abstract void ClearCurrDeal();
}
