namespace KRT.UserDataRights;

/// <summary>The analytics events of the consent popups. The methods are empty, so nothing is logged.</summary>
public static class KRTCCPAAnalytics
{
    public enum Trigger
    {
        start = 0,
        disclosure_decline = 1,
        disclosure_privacy = 2,
        disclosure_tos = 3,
        disclosure_ccpa = 4,
        disclosure_scroll = 5,
        decline_back = 6,
        decline_privacy = 7,
        decline_tos = 8,
        optout_back = 9,
        optout_privacy = 10,
        optout_tos = 11,
        optout_scroll = 12,
        complete = 13,
    }

    public const float SCROLL_EVENT_TIME = 1, SCROLL_EVENT_DELTA = 0.05f;

    public static void LogEvent(Trigger trigger, string? value = null) { }

    public static void PurgeSavedData() { }
}
