/*
 * Opens a message box that offers an update and keeps the saved state around it: a version, a
 * count and a scheduled time. ShouldShow returns false, so AttemptToShow opens nothing and only a
 * direct call to Show does. The two buttons then change the count and the time in opposite ways,
 * one postponing and the other finishing.
 */
using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>The prompt to update the app. The game never learns of a newer version, so it is never shown automatically.</summary>
public sealed class KRTUpdateAppPrompt : KRTISaveable
{
    private const int MAX_PROMPT_COUNT = 3;
    private const string AD_PARAMS_UPDATE_PROMPT_VERSION_KEY = "UpdatePromptVersionNumber";
    /// <summary>
    /// Has the same text as the ad parameter key above but belongs to the save store, so the two
    /// can change independently.
    /// </summary>
    private const string UPDATE_PROMPT_VERSION_KEY = "UpdatePromptVersionNumber";
    private const string UPDATE_PROMPT_COUNT_KEY = "UpdatePromptCount", UPDATE_PROMPT_FUTURE_DATE_KEY = "UpdatePromptFutureDate";

    private Version currentUpdatePromptVersion = new(0, 0);
    private int timesPrompted;
    private DateTime scheduledTime;

    public void LoadMyData(KRTIStorageReader reader)
    {
        string saved = reader.GetString(UPDATE_PROMPT_VERSION_KEY, "0.0");
        // Version needs at least two parts, so "7.0" is read while "7" fails. Text that cannot be
        // parsed becomes 0.0 instead of stopping the load with an exception.
        currentUpdatePromptVersion = Version.TryParse(saved, out Version? version) ? version : new Version(0, 0);
        timesPrompted = reader.GetInt(UPDATE_PROMPT_COUNT_KEY, 0);
        scheduledTime = reader.GetDateTime(UPDATE_PROMPT_FUTURE_DATE_KEY, DateTime.MinValue);
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetString(UPDATE_PROMPT_VERSION_KEY, currentUpdatePromptVersion.ToString());
        writer.SetInt(UPDATE_PROMPT_COUNT_KEY, timesPrompted);
        writer.SetDateTime(UPDATE_PROMPT_FUTURE_DATE_KEY, scheduledTime);
    }

    public static bool ShouldShow() => false;

    public bool AttemptToShow()
    {
        if (!ShouldShow())
            return false;
        Show();
        return true;
    }

    public void Show()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.UPDATE_APP_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.Game.UPDATE_APP_PROMPT_MESSAGE))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_AppIcon_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.UPDATE_APP_PROMPT_NO_BUTTON), Postpone, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.UPDATE_APP_PROMPT_YES_BUTTON), Update, KRTMessageBoxController.ButtonColor.Green));
        Report("NewUpdatePrompt_Show");

        void Postpone()
        {
            timesPrompted++;
            // Counted from Today and not from Now, so a prompt postponed late in the evening is
            // scheduled for the next day, not for 24 hours later.
            scheduledTime = KRTDateTime.Today.AddDays(1);
        }

        void Update()
        {
            Report("NewUpdatePrompt_Confirm");
            KRTGameManagerBase.instance.LaunchAppStorePage();
            // Jumps straight to the maximum, however few prompts came before, and clears any
            // postponed time.
            timesPrompted = MAX_PROMPT_COUNT;
            scheduledTime = DateTime.MinValue;
        }
    }

    /// <summary>
    /// The parameter is a single integer, which becomes the major part: 12 gives 12.0.
    /// GetCurrentVersion wraps the version code in the same way, so the two can be compared. The
    /// Version constructor throws on a negative number.
    /// </summary>
    public static Version GetUpdateVersion() => new(KRTAdManager.instance.GetAdParamInt(AD_PARAMS_UPDATE_PROMPT_VERSION_KEY), 0);

    public static Version GetCurrentVersion() => new(KRTUtil.AndroidGetVersionCode(), 0);

    private static void Report(string name) => KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name);
}
