/*
 * Decides when the rating message box is due, shows it and records the answer. Show first lets
 * CheckForNewCycle restart an expired cycle, then asks ShouldShowNow, and only then does DoShow
 * count the prompt and open the box. Days are counted from startDateTime. The schedule has to come
 * from SetupWithListOfPromptDays or the properties, because with the default empty list no prompt
 * is due. The dates, the count and the two answers are saved, but the schedule and the callbacks
 * are not.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The app rater occasionally prompts the player to rate the game. The first cycle begins with the first run; a year after the last prompt
/// a new cycle begins and earlier answers are reset.
/// </summary>
public sealed class KRTAppRater : KRTISaveable
{
    public delegate void OnDismissedCallback();

    public delegate void OnShowingCallback();

    /// <summary>
    /// The constructor fills in the default texts. DoShow reads them at the time of showing, so a
    /// change made before then takes effect.
    /// </summary>
    public sealed class MessageBoxConfig
    {
        public string titleText = "", mainText = "", imageName = "", noButtonText = "", yesButtonText = "", dontRemindCheckBoxText = "";
        public bool hasDontRemindCheckBox;

        /// <summary>Runs instead of opening the store page.</summary>
        public Action? customRateAction;
    }

    private const string START_DATE = "AppRater_StartDate", NUM_PROMPTS_SHOWN = "AppRater_NumPromptsShown";
    private const string LAST_PROMPT_SHOWN = "AppRater_LastPromptShownDate", DONT_SHOW_AGAIN = "AppRater_DontShowAgain";
    private const string RATED = "AppRater_Rated";

    /// <summary>
    /// A last prompt date of DateTime.MinValue, which is also the field's default, means that this
    /// cycle has shown no prompt yet.
    /// </summary>
    private DateTime startDateTime = KRTDateTime.Now, lastPromptShownDateTime;
    private int numPromptsShown;
    private bool dontShowAgain, rated;

    public KRTAppRater(string appTitle) => messageBoxConfig = new MessageBoxConfig
    {
        titleText = KRTLocalization.Get(LocKey.KRT.RATE_PROMPT_TITLE),
        mainText = KRTLocalization.Get(LocKey.KRT.RATE_PROMPT_MESSAGE, appTitle),
        imageName = "Message Box Images/Img_Popup_Icon_ThumbsUp_",
        hasDontRemindCheckBox = true,
        dontRemindCheckBoxText = KRTLocalization.Get(LocKey.KRT.RATE_PROMPT_DONT_SHOW_AGAIN),
        noButtonText = KRTLocalization.Get(LocKey.KRT.LATER),
        yesButtonText = KRTLocalization.Get(LocKey.KRT.RATE_PROMPT_YES_BUTTON),
    };

    /// <summary>The minimum number of whole days between two prompts.</summary>
    public int daysBetweenPrompts { get; set; }

    /// <summary>
    /// Counted from the last prompt shown, not from the start of the cycle.
    /// </summary>
    public int daysBetweenCycles { get; set; }

    /// <summary>The days since the cycle's start on which a prompt is due, in ascending order.</summary>
    public int[] promptDaysList { get; set; } = [];

    public MessageBoxConfig messageBoxConfig { get; }

    /// <summary>
    /// Runs after either button or a cancel, once the answer has been recorded and the store page
    /// or custom action has been started.
    /// </summary>
    public OnDismissedCallback? onDismissedCallback { get; set; }

    public OnShowingCallback? onShowingCallback { get; set; }

    public void SetupWithListOfPromptDays(int daysBetweenPrompts, int daysBetweenCycles, int[] promptDaysList) =>
        (this.daysBetweenPrompts, this.daysBetweenCycles, this.promptDaysList) = (daysBetweenPrompts, daysBetweenCycles, promptDaysList);

    public void LoadMyData(KRTIStorageReader reader)
    {
        // Without a saved start date the cycle begins at the moment of loading.
        startDateTime = reader.GetDateTime(START_DATE, KRTDateTime.Now);
        numPromptsShown = reader.GetInt(NUM_PROMPTS_SHOWN, 0);
        lastPromptShownDateTime = reader.GetDateTime(LAST_PROMPT_SHOWN, DateTime.MinValue);
        dontShowAgain = reader.GetBool(DONT_SHOW_AGAIN, defaultValue: false);
        rated = reader.GetBool(RATED, defaultValue: false);
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetDateTime(START_DATE, startDateTime);
        writer.SetInt(NUM_PROMPTS_SHOWN, numPromptsShown);
        writer.SetDateTime(LAST_PROMPT_SHOWN, lastPromptShownDateTime);
        writer.SetBool(DONT_SHOW_AGAIN, dontShowAgain);
        writer.SetBool(RATED, rated);
    }

    /// <summary>Begins a new cycle when one is due.</summary>
    public void PrepareRaterIfNeeded() => CheckForNewCycle(KRTDateTime.Now);

    /// <summary>Shows the prompt if one is due and returns whether it did.</summary>
    public bool Show() => Show(KRTDateTime.Now);

    /// <summary>
    /// One instant serves the cycle check, the decision and the record, so the three cannot
    /// disagree around midnight.
    /// </summary>
    public bool Show(DateTime now)
    {
        CheckForNewCycle(now);
        if (!ShouldShowNow(now))
            return false;
        DoShow(now);
        return true;
    }

    public void CheckForNewCycle(DateTime now)
    {
        // A cycle without a prompt does not expire, however old it is, because only a shown prompt
        // starts this count. TotalDays keeps the fraction: with 365 days between cycles, 364.9
        // days are not enough.
        if (lastPromptShownDateTime != DateTime.MinValue && (now - lastPromptShownDateTime).TotalDays >= daysBetweenCycles)
            Reset(now);
    }

    /// <summary>
    /// Clears the answers as well, so a player who rated or opted out can be asked again.
    /// </summary>
    public void Reset(DateTime start)
    {
        (startDateTime, lastPromptShownDateTime, numPromptsShown) = (start, DateTime.MinValue, 0);
        dontShowAgain = rated = false;
    }

    public bool ShouldShowNow(DateTime now)
    {
        if (rated || dontShowAgain)
            return false;
        // Days drops the fraction, so 2 days and 23 hours count as day 2.
        int day = (now - startDateTime).Days;
        // Walking back from the latest entry finds the newest due day first. Earlier days that
        // were missed are dropped instead of being shown one after another.
        for (int i = promptDaysList.Length - 1; i >= 0; i--)
        {
            int due = promptDaysList[i];
            if (due > day)
                continue;
            // An entry of -1 means no prompt. Without this test it would count as due on day 0,
            // since -1 is not greater than 0.
            if (due == -1)
                return false;
            // Later prompts need a due day that the last prompt has not covered, and enough
            // distance from it. With days 3 and 10 and a gap of 5, a first prompt on day 8 blocks
            // day 10, as only 2 days have passed; the next one shows from day 13.
            return numPromptsShown == 0 ||
                ((lastPromptShownDateTime - startDateTime).Days < due && (now - lastPromptShownDateTime).Days >= daysBetweenPrompts);
        }
        return false;
    }

    private void DoShow(DateTime now)
    {
        // Recorded before the box opens, so this due day counts as served whatever the player
        // answers.
        numPromptsShown++;
        lastPromptShownDateTime = now;
        KRTUIManager ui = KRTUIManager.instance;
        onShowingCallback?.Invoke();
        Report("RateMessageShown");
        KRTMessageBoxController box = ui.CreateMessageBox();
        box.SetTitle(messageBoxConfig.titleText).SetMainText(messageBoxConfig.mainText).SetImage(messageBoxConfig.imageName)
            .SetCancelAction(Decline)
            .SetButton1(messageBoxConfig.noButtonText, Decline, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2(messageBoxConfig.yesButtonText, Accept, KRTMessageBoxController.ButtonColor.Green);
        if (messageBoxConfig.hasDontRemindCheckBox)
            box.SetCheckBox(messageBoxConfig.dontRemindCheckBoxText, isChecked: false);
        ui.ShowMessageBox(box);

        void Decline()
        {
            // Decline handles both the first button and a cancel, so a ticked check box counts in
            // either case. Its state is read only if the box was given one.
            dontShowAgain = messageBoxConfig.hasDontRemindCheckBox && box.IsChecked;
            Report(dontShowAgain ? "NoRate" : "Remind");
            onDismissedCallback?.Invoke();
        }

        void Accept()
        {
            // Set by the button press itself, not by an actual rating, and it silences the prompt
            // until the next Reset.
            rated = true;
            Report("Rated");
            if (messageBoxConfig.customRateAction is { } rate)
                rate();
            else
                KRTGameManagerBase.instance.LaunchAppStorePage();
            onDismissedCallback?.Invoke();
        }
    }

    private static void Report(string name) => KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name);
}
