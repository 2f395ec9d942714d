using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>Tells of a newer version. Nothing tells the game of one, so it never shows by itself.</summary>
public sealed class KRTUpdateAppPrompt : KRTISaveable
{
    private const int MAX_PROMPT_COUNT = 3;
    private const string VERSION = "UpdatePromptVersionNumber", COUNT = "UpdatePromptCount", FUTURE_DATE = "UpdatePromptFutureDate";

    private Version currentUpdatePromptVersion = new(0, 0);
    private int timesPrompted;
    private DateTime scheduledTime;

    public void LoadMyData(KRTIStorageReader reader)
    {
        currentUpdatePromptVersion = Version.TryParse(reader.GetString(VERSION, "0.0"), out Version? version) ? version : new Version(0, 0);
        timesPrompted = reader.GetInt(COUNT, 0);
        scheduledTime = reader.GetDateTime(FUTURE_DATE, DateTime.MinValue);
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetString(VERSION, currentUpdatePromptVersion.ToString());
        writer.SetInt(COUNT, timesPrompted);
        writer.SetDateTime(FUTURE_DATE, scheduledTime);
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
        if (KRTUIManager.instance is not { } ui)
            return;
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
            scheduledTime = KRTDateTime.Today.AddDays(1);
        }

        void Update()
        {
            Report("NewUpdatePrompt_Confirm");
            KRTGameManagerBase.instance.LaunchAppStorePage();
            timesPrompted = MAX_PROMPT_COUNT;
            scheduledTime = DateTime.MinValue;
        }
    }

    public static Version GetUpdateVersion() => new(KRTAdManager.instance.GetAdParamInt(VERSION), 0);

    public static Version GetCurrentVersion() => new(KRTUtil.AndroidGetVersionCode(), 0);

    private static void Report(string name) => KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, name);
}
