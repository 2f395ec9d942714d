/*
 * Defines what a travel event manager must offer: subclasses choose activeEvent, look up rules and
 * supply seeds and prompts, while the base keeps the user's flags and gives fixed default answers.
 */
using KRT.Core;

namespace KRT.SpecialEvents;

/// <summary>Travels that won games lead through.</summary>
public abstract class KRTSpecialEventsManager : KRTSingletonManagerBehaviour<KRTSpecialEventsManager>
{
    public bool IsEligibleForSpecialEvents => true;

    public virtual string GetCompletedEventsString() => "";

    public virtual string GetParticipatedEventsString() => "";

    public bool specialEventsEnabledByUser { get; set; }

    public bool specialEventsNotificationsEnabled { get; protected set; }

    /// <summary>
    /// Null until a subclass sets it, as the setter is protected.
    /// </summary>
    public KRTSpecialEventData? activeEvent { get; protected set; }

    /// <summary>
    /// Static, so a subclass cannot override the answer.
    /// </summary>
    public static bool CanDealSpecialEventDeals() => false;

    public abstract KRTSpecialEventRuleBase? GetRuleWithName(string name);

    public abstract int GetDealSeedForActiveSpecialEvent();

    public abstract KRTSpecialEventData? GetActiveOrComingSoonEvent();

    public abstract void CheckForActiveEvent();

    public virtual void SetNotificationsEnabled(bool enabled) => specialEventsNotificationsEnabled = enabled;

    public abstract void HideToolbarButtonIfNeeded();

    public abstract bool AttemptToShowStartupPrompt();
}
