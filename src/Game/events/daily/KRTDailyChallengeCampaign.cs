/*
 * Works out from ad params and the server's date whether a campaign is upcoming, active, ending or
 * inactive, and bases the number of playable months and the message box on that. DoFirstUpdate
 * copies the ad params and sets the status; later the availableMonths getter refreshes it when the
 * server's date has changed. Loading has to come before DoFirstUpdate, which compares the saved
 * campaign id with the current one to decide whether the messages are due again. Only the id and
 * the message flags are saved; the rest is read anew from the ad params.
 */
using System.Globalization;
using KRT.Ads;
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;
using Status = KRT.Common.KRTDailyChallengeCampaignStatus;

namespace KRT.Common;

/// <summary>
/// A daily challenge campaign: a period in which more past months are playable. Ad params define it, and it runs only while the last server
/// time request has succeeded.
/// </summary>
public sealed class KRTDailyChallengeCampaign : KRTISaveable
{
    private const string AD_PARAMS_KEY_EVENT_ID = "DCC_EventID", AD_PARAMS_KEY_START_DATE = "DCC_StartDate",
        AD_PARAMS_KEY_END_DATE = "DCC_EndDate", AD_PARAMS_KEY_PRIOR_DAYS = "DCC_PriorDays", AD_PARAMS_KEY_TITLE_PRIOR = "DCC_TitlePrior",
        AD_PARAMS_KEY_TITLE_DURING = "DCC_TitleDuring",
        AD_PARAMS_KEY_TITLE_ENDING = "DCC_TitleEnding", AD_PARAMS_KEY_IMAGE_ID = "DCC_ImageID",
        AD_PARAMS_KEY_AVAILABLE_MONTHS = "DCC_NumberOfMonthsAvailable";
    private const string CURRENT_DAILY_CHALLENGE_CAMPAIGN_ID = "CurrentDailyChallengeCampaignID",
        SHOW_CAMPAIGN_MESSAGE_PREFIX = "ShowCampaignMessage_";

    private string campaignID = "", titleUpcoming = "", titleActive = "", titleEnding = "";
    private DateTime lastUpdatedDate, startDate, endDate;
    /// <summary>
    /// startDateWarning is the number of days before the start at which Upcoming begins.
    /// </summary>
    private int _availableMonths = KRTDailyChallengesManager.NUM_VIEWABLE_MONTHS, imageID = 1, startDateWarning = 1;

    /// <summary>Which messages are still due, indexed by status: upcoming, active, ending.</summary>
    private readonly bool[] showMessage = new bool[(int)Status.Inactive];

    public Status currentCampaignStatus { get; private set; } = Status.Inactive;

    /// <summary>How many months the calendar offers, including the current one.</summary>
    public int availableMonths
    {
        get
        {
            // The status is worked out again once the date changes, so a campaign can begin or end
            // while the game stays open. Code that reads currentCampaignStatus directly gets the
            // result of the last update.
            if (currentDate != lastUpdatedDate)
                UpdateStatus();
            return CampaignIsRunning() ? _availableMonths : KRTDailyChallengesManager.NUM_VIEWABLE_MONTHS;
        }
    }

    public DateTime currentDate => KRTServerTimeManager.instance.currentTime.Date;

    public void DoFirstUpdate()
    {
        KRTAdManager? parameters = KRTAdManager.instance;
        if (parameters?.GetAdParamString(AD_PARAMS_KEY_EVENT_ID) is not { Length: > 0 } id)
        {
            // The id and the flags are kept, so messages already shown are not repeated when the
            // same campaign returns.
            currentCampaignStatus = Status.Inactive;
            return;
        }
        if (id != campaignID)
        {
            campaignID = id;
            Array.Fill(showMessage, true);
        }
        // A campaign can only add months: a smaller value is raised to NUM_VIEWABLE_MONTHS.
        _availableMonths = Math.Max(
            parameters.GetAdParamInt(AD_PARAMS_KEY_AVAILABLE_MONTHS, _availableMonths), KRTDailyChallengesManager.NUM_VIEWABLE_MONTHS);
        startDateWarning = parameters.GetAdParamInt(AD_PARAMS_KEY_PRIOR_DAYS, startDateWarning);
        imageID = parameters.GetAdParamInt(AD_PARAMS_KEY_IMAGE_ID, 1);
        titleUpcoming = parameters.GetAdParamString(AD_PARAMS_KEY_TITLE_PRIOR);
        titleActive = parameters.GetAdParamString(AD_PARAMS_KEY_TITLE_DURING);
        titleEnding = parameters.GetAdParamString(AD_PARAMS_KEY_TITLE_ENDING);
        startDate = KRTUtil.DateFromMonthDayYearString(parameters.GetAdParamString(AD_PARAMS_KEY_START_DATE));
        endDate = KRTUtil.DateFromMonthDayYearString(parameters.GetAdParamString(AD_PARAMS_KEY_END_DATE));
        UpdateStatus();
    }

    /// <summary>
    /// Both ends are inclusive, and the last day has a status of its own. With a start on day 10,
    /// an end on day 20 and a warning of 3, days 7 to 9 are Upcoming, 10 to 19 Active and 20
    /// Ending; before 7 and after 20 it is Inactive. A date that was not set also gives Inactive.
    /// </summary>
    public void SetCurrentCampaignStatus(DateTime date) => currentCampaignStatus =
        date == default || startDate == default || endDate == default ? Status.Inactive
        : date < startDate ? date >= startDate.AddDays(-startDateWarning) ? Status.Upcoming : Status.Inactive
        : date < endDate ? Status.Active
        : date == endDate ? Status.Ending : Status.Inactive;

    /// <summary>
    /// The or belongs to the pattern, so the server request must have succeeded for Active and
    /// Ending alike. An Upcoming campaign adds no months yet.
    /// </summary>
    public bool CampaignIsRunning() =>
        KRTServerTimeManager.instance.lastRequestSucceeded && currentCampaignStatus is Status.Active or Status.Ending;

    /// <summary>No message is shown to a player who has the gold trophy of every available past month.</summary>
    public bool ShouldShowCampaignMessage()
    {
        DateTime today = currentDate;
        if (today == default || currentCampaignStatus == Status.Inactive)
            return false;
        KRTDailyChallengesArchives archives = KRTDailyChallengesManager.instance.archives;
        // Looks 1 to _availableMonths - 1 months back and leaves out the current month: with 4
        // available months, those 1, 2 and 3 back.
        bool isMissingGold = Enumerable.Range(1, _availableMonths - 1)
            .Any(months => archives.GetCurrentTrophyForMonth(today.AddMonths(-months)) != KRTDailyChallengeTrophyType.Gold);
        return isMissingGold && CanShowCampaignMessage(currentCampaignStatus);
    }

    /// <summary>
    /// showMessage has no entry for Inactive, so the comparison has to come first to keep the index
    /// in range.
    /// </summary>
    public bool CanShowCampaignMessage(Status status) => status < Status.Inactive && showMessage[(int)status];

    public void ShowCampaignMessage() => ShowCampaignMessage(currentCampaignStatus, GetCampaignMessageTitle(currentCampaignStatus));

    public void ShowCampaignMessage(Status status, string title)
    {
        KRTUIManager ui = KRTUIManager.instance;
        KRTMessageBoxController box = ui.CreateMessageBox()
            .SetTitle(title).SetMainText(GetCampaignMessageMainText(status)).SetImage(GetCampaignMessageImage(imageID))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, ButtonColor.Blue);
        if (status is Status.Active or Status.Ending)
            box.SetButton2(KRTLocalization.Get(LocKey.KRT.PLAY_NOW), () => Play(status), ButtonColor.Green);
        else
            box.SetButton2Active(false);
        // Clearing the flag makes CanShowCampaignMessage refuse this status until a new campaign
        // id sets it again.
        if (status < Status.Inactive)
        {
            showMessage[(int)status] = false;
            KRTAnalyticsManager.Report(status == Status.Upcoming ? "DCCampaignPromptIntro" : $"DCCampaignPrompt{status}");
        }
        ui.ShowMessageBox(box);
    }

    public string GetCampaignMessageTitle(Status status) => status switch
    {
        Status.Upcoming => titleUpcoming,
        Status.Active => titleActive,
        Status.Ending => titleEnding,
        _ => "",
    };

    public string GetCampaignMessageMainText(Status status)
    {
        // Counts only the months beyond the usual ones: 2 select the plural text with that number,
        // 1 the singular text.
        int extraMonths = _availableMonths - KRTDailyChallengesManager.NUM_VIEWABLE_MONTHS;
        string text = extraMonths > 1
            ? KRTLocalization.Get(LocKey.KRT.EXTRA_DAILY_CHALLENGES_MESSAGE_PLURAL, extraMonths)
            : KRTLocalization.Get(LocKey.KRT.EXTRA_DAILY_CHALLENGES_MESSAGE_SINGULAR);
        string start = GetCampaignDateStartString();
        return status switch
        {
            Status.Upcoming => text + KRTLocalization.Get(LocKey.KRT.EXTRA_DAILY_CHALLENGES_MESSAGE_START_SOON, start),
            Status.Active => text + KRTLocalization.Get(LocKey.KRT.EXTRA_DAILY_CHALLENGES_MESSAGE_START_NOW),
            Status.Ending => text + KRTLocalization.Get(LocKey.KRT.EXTRA_DAILY_CHALLENGES_MESSAGE_ENDING_SOON),
            _ => "",
        };
    }

    /// <summary>
    /// The switch binds tighter than the plus, so it applies to the id alone: 2 gives a path ending
    /// in DCC_Winter, an id without a case one ending in DCC_Catch_Up.
    /// </summary>
    public string GetCampaignMessageImage(int id) =>
        "Message Box Images/Img_Popup_Icon_MessageBox_DCC_" + id switch { 1 => "Royal", 2 => "Winter", _ => "Catch_Up" };

    public string GetCampaignDateStartString() => startDate.ToString("M", KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture);

    /// <summary>
    /// The last two digits are tested first to catch 11, 12 and 13: 111 gives th, whereas 121 goes
    /// on to its last digit and gives st.
    /// </summary>
    public static string GetOrdinalNumberSuffix(int number) => (number % 100) is 11 or 12 or 13 ? "th" : (number % 10) switch
    {
        1 => "st",
        2 => "nd",
        3 => "rd",
        _ => "th",
    };

    public void DebugForceShowCampaignMessage(int prompt)
    {
        const int Months = 12;
        int realMonths = _availableMonths, realImage = imageID;
        // ShowCampaignMessage reads both fields while it builds the box, so they can be swapped
        // for the call and restored right after it.
        _availableMonths = Months;
        imageID = prompt;
        Status status = prompt is >= 0 and < (int)Status.Inactive ? (Status)prompt : Status.Inactive;
        ShowCampaignMessage(status, $"Test {status}");
        _availableMonths = realMonths;
        imageID = realImage;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(CURRENT_DAILY_CHALLENGE_CAMPAIGN_ID, campaignID);
        // The enum names are part of the keys, as in ShowCampaignMessage_Upcoming, so renaming a
        // status loses its saved flag.
        for (Status status = 0; status < Status.Inactive; status++)
            argWriter.SetBool(SHOW_CAMPAIGN_MESSAGE_PREFIX + status, showMessage[(int)status]);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        campaignID = argReader.GetString(CURRENT_DAILY_CHALLENGE_CAMPAIGN_ID, "");
        // Without saved data no message is due until DoFirstUpdate finds a new id.
        for (Status status = 0; status < Status.Inactive; status++)
            showMessage[(int)status] = argReader.GetBool(SHOW_CAMPAIGN_MESSAGE_PREFIX + status, defaultValue: false);
    }

    private void UpdateStatus()
    {
        lastUpdatedDate = currentDate;
        SetCurrentCampaignStatus(lastUpdatedDate);
    }

    private static void Play(Status status)
    {
        KRTUIManager.instance.ShowCalendarOrDealDailyChallenge();
        KRTAnalyticsManager.Report($"DCCampaignPrompt{status}_Play");
    }
}
