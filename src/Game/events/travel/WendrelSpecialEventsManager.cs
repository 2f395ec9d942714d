using KRT.SpecialEvents;

namespace Wendrel;

/// <summary>This game's special events manager. Wins of any deal type count, and the events have no deals of their own.</summary>
public sealed class WendrelSpecialEventsManager : KRTSpecialEventsManager
{
    private readonly WendrelSpecialEventsContent _content = WendrelSpecialEventsContent.Load();

    public override KRTSpecialEventRulesLibrary eventRulesLibrary => _content.Rules;

    public override KRTSpecialEventsLibrary eventDefinitionLibrary => _content.Events;

    public override bool IsEligibleForSpecialEventsGameMode => false;

    public override bool specialEventsEnabledByUser => GameManager.AsGM.gameSettings.specialEventsEnabled;

    public override void HideToolbarButtonIfNeeded()
    {
        if (GetActiveOrComingSoonEvent() is null || !specialEventsEnabledByUser)
            WendrelUIManager.gameInstance.UpdateSpecialEventToolbarVisibility(false);
    }
}
