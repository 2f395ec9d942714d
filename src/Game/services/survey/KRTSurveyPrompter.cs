/*
 * Offers the player a web survey in a message box and keeps the survey's state across saves.
 * AttemptToShowSurveyPrompt takes the URL from the data provider, asks CanShowSurvey, and hands
 * over to ShowSurveyPrompt. Accepting there leads to ShowSurvey, which marks the survey as taken
 * and opens the URL; refusing is only logged.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Prompts the player to take a web survey. It is dormant: <see cref="CanShowSurvey"/> returns false until a subclass overrides it.
/// </summary>
public class KRTSurveyPrompter : KRTISaveable
{
    /// <summary>
    /// These keys name values in existing saves. After a renaming, LoadMyData would no longer find
    /// the old value and would fall back to its default.
    /// </summary>
    private const string LAST_SURVEY_URL_KEY = "LastSurveyUrl", LAST_SURVEY_VERSION_KEY = "LastSurveyVersion",
        LAST_SURVEY_PROMPT_TIME = "LastSurveyPromptTime", CURR_SURVEY_TIMES_PROMPTED = "CurrSurveyTimesPrompted",
        CURR_SURVEY_TAKEN = "CurrSurveyTaken";

    private readonly KRTISurveyDataProvider dataProvider;
    private string lastSurveyUrl = "";
    private int lastSurveyVersion, currSurveyTimesPrompted;
    private DateTime lastSurveyPromptTime;

    /// <summary>
    /// Null is rejected here, so the other methods use the provider without checking it.
    /// </summary>
    public KRTSurveyPrompter(KRTISurveyDataProvider? dataProvider) => this.dataProvider = dataProvider ??
        throw new ArgumentException("Attempted to create an KRTSurveyPrompter with an invalid data provider.", nameof(dataProvider));

    public bool currSurveyTaken { get; private set; }

    /// <summary>Returns whether the prompt was shown.</summary>
    public bool AttemptToShowSurveyPrompt()
    {
        // The pattern turns away a null URL as well as an empty one, so an override of
        // CanShowSurvey gets at least one character from here.
        if (dataProvider.GetSurveyUrl() is not { Length: > 0 } url || !CanShowSurvey(url))
            return false;
        ShowSurveyPrompt(url);
        return true;
    }

    public virtual bool CanShowSurvey(string surveyUrl) => false;

    public void ShowSurveyPrompt(string surveyUrl)
    {
        // Without a game manager or a UI manager the method returns before the event is logged, so
        // "SurveyPrompt" is not counted.
        if (KRTGameManagerBase.instance is null || KRTUIManager.instance is not { } ui)
            return;
        // Cancelling runs the same action as the first button, so both are logged as "SurveyNo"
        // and leave currSurveyTaken unchanged.
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage("Message Box Images/img_messagebox_icon_survey_")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.SURVEY_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.SURVEY_PROMPT_TEXT))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.NO_THANKS), Refuse, KRTMessageBoxController.ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.TAKE_SURVEY), Accept, KRTMessageBoxController.ButtonColor.Green)
            .SetCancelAction(Refuse));
        Log("SurveyPrompt");

        static void Refuse() => Log("SurveyNo");

        void Accept()
        {
            Log("SurveyYes");
            ShowSurvey(surveyUrl);
        }

        static void Log(string name) => KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name);
    }

    public void ShowSurvey(string surveyUrl)
    {
        // Set when the page is opened, so it records the player's choice to go there, not a
        // completed survey.
        currSurveyTaken = true;
        KRTUtil.OpenURL(surveyUrl);
    }

    /// <summary>
    /// Goes around CanShowSurvey, so the prompt can appear even while that returns false.
    /// </summary>
    public void DebugForceShowSurveyPrompt() => ShowSurveyPrompt(dataProvider.GetSurveyUrl());

    public void DebugMarkSurveyAsTaken() => currSurveyTaken = true;

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(LAST_SURVEY_URL_KEY, lastSurveyUrl);
        argWriter.SetInt(LAST_SURVEY_VERSION_KEY, lastSurveyVersion);
        argWriter.SetDateTime(LAST_SURVEY_PROMPT_TIME, lastSurveyPromptTime);
        argWriter.SetInt(CURR_SURVEY_TIMES_PROMPTED, currSurveyTimesPrompted);
        argWriter.SetBool(CURR_SURVEY_TAKEN, currSurveyTaken);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        // The defaults equal the initial state, so a save without these keys loads as no survey
        // seen, 0 prompts and not taken.
        lastSurveyUrl = argReader.GetString(LAST_SURVEY_URL_KEY, "");
        lastSurveyVersion = argReader.GetInt(LAST_SURVEY_VERSION_KEY, 0);
        lastSurveyPromptTime = argReader.GetDateTime(LAST_SURVEY_PROMPT_TIME, default);
        currSurveyTimesPrompted = argReader.GetInt(CURR_SURVEY_TIMES_PROMPTED, 0);
        currSurveyTaken = argReader.GetBool(CURR_SURVEY_TAKEN, defaultValue: false);
    }
}
