/*
 * Decides from the ad params whether an experience event is near, under way or ending, and shows
 * one message for each of these stages. LoadMyData has to run before DoFirstUpdate, which compares
 * the saved event id with the current one and then derives currentEventStatus from the dates.
 * ShouldShowEventMessage tells a caller when a message is due; ShowEventMessage builds the box and
 * clears that stage's flag. SaveMyData keeps the id and the flags together, so that shown messages
 * are not repeated in a later session.
 */
using System.Globalization;
using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// A progression event: days with an experience multiplier, announced by ad params. A message is shown once each before, during and at the
/// end of the event.
/// </summary>
public class KRTProgressionEvent : KRTISaveable
{
    /// <summary>
    /// These strings form the storage keys; changing one would lose the saved id or flags.
    /// </summary>
    private const string EVENT_ID_KEY = "CurrentProgressionEventID", SHOW_EVENT_MESSAGE_PREFIX = "ShowEventMessage_",
        UPCOMING = "Upcoming", ACTIVE = "Active", ENDING = "Ending";
    private const string ROYAL_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_DCC_2x_xp_Royal",
        LEVELS_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Feature_Progression",
        CATCH_UP_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_DCC_2x_xp_Catch_Up";

    private string eventID = "", titleUpcoming = "", titleActive = "", titleEnding = "";
    private DateTime startDate, endDate;
    private int imageID = 1, startDateWarning = 1;
    private bool showUpcomingMessage, showActiveMessage, showEndingMessage;

    public bool progressionEventsEnabled { get; private set; } = true;

    /// <summary>
    /// Changes only through DoFirstUpdate and SetCurrentEventStatus, not by itself when the day
    /// passes.
    /// </summary>
    public KRTProgressionEventStatus currentEventStatus { get; private set; } = KRTProgressionEventStatus.Inactive;

    /// <summary>The multiplier stated in the event's message.</summary>
    public float currentXPMultiplier { get; private set; } = 1;

    /// <summary>
    /// The time of day is cut off, so the status compares whole days.
    /// </summary>
    private static DateTime currentDate => KRTServerTimeManager.instance.currentTime.Date;

    public void SetProgressionEventsOverride(bool enabled) => progressionEventsEnabled = enabled;

    /// <summary>Reads the event from the ad params. A new event id makes all three messages due again.</summary>
    public void DoFirstUpdate()
    {
        if (KRTAdManager.instance is not { } parameters)
        {
            KRTLogger.LogError("No instance of KRTAdManager. Skipping progression events.");
            return;
        }
        string id = parameters.GetAdParamString("PE_EventID");
        // The saved id and flags stay, so if the same event comes back, its shown messages do not
        // become due again.
        if (id.Length == 0)
        {
            currentEventStatus = KRTProgressionEventStatus.Inactive;
            return;
        }
        if (id != eventID)
        {
            eventID = id;
            showUpcomingMessage = showActiveMessage = showEndingMessage = true;
        }
        string multiplierText = parameters.GetAdParamString("PE_XPMultiplier").Trim();
        // Invariant culture reads "1.5" the same way whatever the player's language. Text that
        // cannot be parsed keeps the previous multiplier.
        if (float.TryParse(multiplierText, NumberStyles.Float, CultureInfo.InvariantCulture, out float multiplier))
            currentXPMultiplier = multiplier;
        // The current value serves as the fallback, unlike the image id, which falls back to 1.
        startDateWarning = parameters.GetAdParamInt("PE_PriorDays", startDateWarning);
        imageID = parameters.GetAdParamInt("PE_ImageID", 1);
        titleUpcoming = parameters.GetAdParamString("PE_TitlePrior");
        titleActive = parameters.GetAdParamString("PE_TitleDuring");
        titleEnding = parameters.GetAdParamString("PE_TitleEnding");
        startDate = KRTUtil.DateFromMonthDayYearString(parameters.GetAdParamString("PE_StartDate"));
        endDate = KRTUtil.DateFromMonthDayYearString(parameters.GetAdParamString("PE_EndDate"));
        // Runs last because it reads the dates and the warning days. With start on day 10, end on
        // day 12 and one warning day, day 8 is Inactive, 9 Upcoming, 10 and 11 Active, 12 Ending
        // and 13 Inactive. An event of a single day is Ending at once.
        SetCurrentEventStatus(currentDate);
    }

    /// <summary>The status is Ending on the event's last day.</summary>
    public void SetCurrentEventStatus(DateTime date) =>
        currentEventStatus = date == default || startDate == default || endDate == default ? KRTProgressionEventStatus.Inactive
            : date < startDate && (startDate - date).TotalDays <= startDateWarning ? KRTProgressionEventStatus.Upcoming
            : date < startDate ? KRTProgressionEventStatus.Inactive
            : date < endDate ? KRTProgressionEventStatus.Active
            : date == endDate ? KRTProgressionEventStatus.Ending
            : KRTProgressionEventStatus.Inactive;

    /// <summary>
    /// A failed server time request stops the event from running, whatever the status.
    /// ShouldShowEventMessage does not ask for that success, only for a date.
    /// </summary>
    public bool EventIsRunning() => progressionEventsEnabled && KRTServerTimeManager.instance.lastRequestSucceeded &&
        currentEventStatus is KRTProgressionEventStatus.Active or KRTProgressionEventStatus.Ending;

    public bool ShouldShowEventMessage() => currentDate != default && progressionEventsEnabled && CanShowEventMessage(currentEventStatus);

    /// <summary>Whether the message for this status has not been shown yet.</summary>
    public bool CanShowEventMessage(KRTProgressionEventStatus status) => status switch
    {
        KRTProgressionEventStatus.Upcoming => showUpcomingMessage,
        KRTProgressionEventStatus.Active => showActiveMessage,
        KRTProgressionEventStatus.Ending => showEndingMessage,
        _ => false,
    };

    public void ShowEventMessage() => ShowEventMessage(currentEventStatus, GetEventMessageTitle(currentEventStatus));

    /// <summary>
    /// The status passed in picks the text, the flag and the report; whether the message is due is
    /// not checked here.
    /// </summary>
    public void ShowEventMessage(KRTProgressionEventStatus status, string title)
    {
        KRTMessageBoxController box = KRTUIManager.instance.CreateMessageBox()
            .SetTitle(title)
            .SetMainText(GetEventMessageMainText(status))
            .SetImage(GetEventMessageImage(imageID))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false);
        // The flag is cleared before the box is shown, not when the player closes it.
        switch (status)
        {
            case KRTProgressionEventStatus.Ending:
                showEndingMessage = false;
                KRTAnalyticsManager.Report(KRTAnalyticsKeys.PROGRESSION_EVENT_PROMPT_ENDING);
                break;
            case KRTProgressionEventStatus.Active:
                showActiveMessage = false;
                KRTAnalyticsManager.Report(KRTAnalyticsKeys.PROGRESSION_EVENT_PROMPT_ACTIVE);
                break;
            case KRTProgressionEventStatus.Upcoming:
                showUpcomingMessage = false;
                KRTAnalyticsManager.Report(KRTAnalyticsKeys.PROGRESSION_EVENT_PROMPT_INTRO);
                break;
        }
        KRTUIManager.instance.ShowMessageBox(box);
    }

    public string GetEventMessageTitle(KRTProgressionEventStatus status) => status switch
    {
        KRTProgressionEventStatus.Ending => titleEnding,
        KRTProgressionEventStatus.Active => titleActive,
        KRTProgressionEventStatus.Upcoming => titleUpcoming,
        _ => "",
    };

    public string GetEventMessageMainText(KRTProgressionEventStatus status)
    {
        string when = status switch
        {
            KRTProgressionEventStatus.Ending => KRTLocalization.Get(LocKey.KRT.PROGRESSION_EVENT_MESSAGE_ENDING_SOON),
            KRTProgressionEventStatus.Active => KRTLocalization.Get(LocKey.KRT.PROGRESSION_EVENT_MESSAGE_START_NOW),
            KRTProgressionEventStatus.Upcoming =>
                KRTLocalization.Get(LocKey.KRT.PROGRESSION_EVENT_MESSAGE_START_SOON, GetEventDateStartString()),
            _ => "",
        };
        // Without a stage text the multiplier sentence is dropped too. The two texts are joined
        // directly, so a space between them has to come from the localized strings.
        return when.Length == 0 ? "" : KRTLocalization.Get(LocKey.KRT.PROGRESSION_EVENT_MESSAGE, currentXPMultiplier) + when;
    }

    /// <summary>
    /// Ids other than 1 and 2, with 0 and negative ones included, select the catch-up image.
    /// </summary>
    public static string GetEventMessageImage(int id) => id switch
    {
        1 => ROYAL_IMAGE,
        2 => LEVELS_IMAGE,
        _ => CATCH_UP_IMAGE,
    };

    /// <summary>The day and month, formatted for the player's language.</summary>
    public string GetEventDateStartString() => startDate.ToString("M", KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture);

    public void LoadMyData(KRTIStorageReader argReader)
    {
        eventID = argReader.GetString(EVENT_ID_KEY, "");
        // With nothing saved, no message is due until DoFirstUpdate finds a new event id.
        showUpcomingMessage = argReader.GetBool(SHOW_EVENT_MESSAGE_PREFIX + UPCOMING, defaultValue: false);
        showActiveMessage = argReader.GetBool(SHOW_EVENT_MESSAGE_PREFIX + ACTIVE, defaultValue: false);
        showEndingMessage = argReader.GetBool(SHOW_EVENT_MESSAGE_PREFIX + ENDING, defaultValue: false);
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(EVENT_ID_KEY, eventID);
        argWriter.SetBool(SHOW_EVENT_MESSAGE_PREFIX + UPCOMING, showUpcomingMessage);
        argWriter.SetBool(SHOW_EVENT_MESSAGE_PREFIX + ACTIVE, showActiveMessage);
        argWriter.SetBool(SHOW_EVENT_MESSAGE_PREFIX + ENDING, showEndingMessage);
    }
}
