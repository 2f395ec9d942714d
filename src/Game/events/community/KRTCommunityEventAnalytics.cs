/*
 * Turns popup and button actions of community events into event names and reports them through
 * KRTAnalyticsManager. The public methods choose a name by popup type, and Log drops the null that
 * stands for nothing to report. PopulatePlayerData works apart from this path and only adds the
 * player's choice to a dictionary the caller owns.
 */
using KRT.Common;
using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>Logs the analytics events of community events.</summary>
public sealed class KRTCommunityEventAnalytics
{
    private static class EventKeys
    {
        public const string FIRST_PROMPT = "CommunityEventFirstPrompt", CONFIRM_PRESS = "CommunityEventConfirmPress",
            BUTTON_PRESS = "CommunityEventButtonPress", HUB_SHOWN = "CommunityEventHubShown",
            TIME_TO_PLAY_PROMPT = "CommunityEventTimeToPlayPrompt ", TIME_TO_PLAY_HUB_PRESS = "CommunityEventTTPHubPress",
            TIME_TO_PLAY_CLOSE_PRESS = "CommunityEventTTPClosePress";
    }

    private static class ParamKeys
    {
        public const string CHOICE = "CommunityEventChoice";
    }

    public void DidShowPopup(KRTCommunityEventPopupType popup) => Log(popup switch
    {
        KRTCommunityEventPopupType.StartingSoon => EventKeys.FIRST_PROMPT,
        KRTCommunityEventPopupType.TimeToPlay => EventKeys.TIME_TO_PLAY_PROMPT,
        KRTCommunityEventPopupType.Hub => EventKeys.HUB_SHOWN,
        _ => null,
    });

    /// <summary>
    /// Only TimeToPlay tells its two buttons apart; StartingSoon logs the same name for either, and
    /// a click in the Hub logs nothing.
    /// </summary>
    public void DidClickPopupButton(KRTCommunityEventPopupType popup, bool isActionButton) => Log(popup switch
    {
        KRTCommunityEventPopupType.TimeToPlay => isActionButton ? EventKeys.TIME_TO_PLAY_HUB_PRESS : EventKeys.TIME_TO_PLAY_CLOSE_PRESS,
        KRTCommunityEventPopupType.StartingSoon => EventKeys.CONFIRM_PRESS,
        _ => null,
    });

    public void DidClickToolbarButton() => Log(EventKeys.BUTTON_PRESS);

    public void PopulatePlayerData(KRTCommunityEventManager manager, Dictionary<string, object?> data)
    {
        // The pattern also fails when activeEvent is null. Without participation the key is not
        // written at all, rather than written with an empty choice.
        if (manager.activeEvent is { hasParticipatedInEvent: true } active)
            data[ParamKeys.CHOICE] = active.variantSelected;
    }

    private static void Log(string? name)
    {
        if (name is not null)
            KRTAnalyticsManager.Report(name);
    }
}
