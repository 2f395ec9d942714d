/*
 * Leaves each member abstract, so a concrete event supplies its own rule, status checks and
 * progress; eventRule may be null, and callers must allow for that.
 */
namespace KRT.SpecialEvents;

/// <summary>One travel event and how far the player has come.</summary>
public abstract class KRTSpecialEventData
{
    public abstract KRTSpecialEventRuleBase? eventRule { get; }

    public abstract bool IsEventActive();

    public abstract bool IsEventComingSoon();

    public abstract bool IsEventCompleted();

    public abstract bool ShouldShowSouvenirPopup();

    public abstract void ParticipatedInEvent();

    public abstract void UpdateEventProgress(int points);

    public abstract string GetCompletedTitle();
}
