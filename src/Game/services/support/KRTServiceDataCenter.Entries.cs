/*
 * Registers the report entries shared by the framework's games. The constructor calls
 * PopulateServiceData, which runs the group methods below; each stores a title with a function,
 * and the function runs only when a report is generated. The conditions around some entries are
 * the exception: they are evaluated during registration, so they decide once per instance whether
 * an entry exists. A function that throws an exception or returns null yields an empty value.
 */
using System.Globalization;
using KRT.Common;
using KRT.Goals;
using KRT.WeeklyEvents;

namespace KRT.CustomerService;

// The entries that every game of this framework reports.
public abstract partial class KRTServiceDataCenter
{
    /// <summary>
    /// Divisor that turns Window.Density into a scale factor: 320 is reported as 2.00 and 240 as
    /// 1.50, with the decimal separator of the current culture.
    /// </summary>
    private const float DENSITY_OF_ONE = 160;

    /// <summary>
    /// A property, not a stored reference, so an entry looks up the current instance when its value
    /// is read.
    /// </summary>
    private static KRTGameManagerBase Game => KRTGameManagerBase.instance;

    private static KRTGameLogic Table => KRTGameLogic.instance;

    /// <summary>Adds the entries. Details of unavailable features are left out.</summary>
    protected virtual void PopulateServiceData()
    {
        // The order of these calls doesn't show in the email report, which sorts by title. It
        // matters only for duplicate titles, where the later entry wins in the Helpshift data.
        AddHardware();
        AddApplication();
        AddSystem();
        PopulateMigrationInformation();
        AddAndroid();
    }

    /// <summary>For games that migrated data from an earlier program.</summary>
    protected virtual void PopulateMigrationInformation() { }

    private void AddHardware()
    {
        Add("Device Orientation", static () => Window.IsPortrait ? "Portrait" : "Landscape");
        Add("Screen Resolution", static () => $"{KRTScreen.width} x {KRTScreen.height}");
        Add("Screen DPI", static () => Round(KRTUtil.GetScreenDPI()));
        Add("Density", static () => Round(Window.Density / DENSITY_OF_ONE));
        Add("Screen Size (inches)", static () => Round(KRTUtil.GetScreenDiagonal()));

        static string Round(float value) => value.ToString("N2", CultureInfo.CurrentCulture);
    }

    private void AddApplication()
    {
        Add("Felt Version", static () => typeof(Engine).Assembly.GetName().Version?.ToString());
        // The invariant culture keeps the slashes and the month-first order whatever the player's
        // locale; with another culture, "/" would become the local date separator.
        Add("Install Date", static () => Game.freshInstallDateTime.ToString("MM/dd/yyyy", CultureInfo.InvariantCulture));
        Add("Games Played", static () => Text(Table.statisticsBase.numGamesEverStarted));
        // Off is tested first, so it wins when audio is disabled while the reduced setting is
        // still on.
        Add("Sounds", static () => !Game.baseSettings.isAudioEnabled ? "Off" : Game.baseSettings.isReducedAudioEnabled ? "Reduced" : "On");
        Add("Reduced Animations", static () => OnOrOff(Game.baseSettings.isReducedAnimationsEnabled));
        // Checked now, not when the report is read: if dark mode becomes available later, only a
        // new instance will list it.
        if (Table.darkModeAvailable)
            Add("Dark Mode", static () => OnOrOff(Game.baseSettings.isDarkModeEnabled));
        if (KRTGoalsManager.IsGoalsEnabled)
        {
            // Inside the check so that the goals manager isn't asked for its settings while goals
            // are disabled.
            Add("Goal Animations", static () => OnOrOff(KRTGoalsManager.instance.goalAnimationsEnabled));
            Add("Goal Notifications", static () => OnOrOff(KRTGoalsManager.instance.goalNotificationsEnabled));
        }
        Add("Last Winning Animation", static () => KRTWinningAnimations.lastAnimationPlayedDescription);
        Add("Current Game", static () => Table.currDealDescription);
        Add("Last Game Played", static () => Table.previousDealDescription);
        Add("Last Game Score", static () => Table.lastGameScoreInfo);
        // Email only, so this entry is absent from the Helpshift dictionary.
        Add("Language", static () => Engine.Host.Platform.Language, DeliveryLocation.Email);
        Add("Card Face", static () => Name(Table.CurrentCardFace));
        // The second argument is the id that stands for the player's own card back. Another id is
        // reported as its number, and a missing card back as an empty value.
        Add("Card Back", static () => Name(Table.CurrentCardBack, KRTCustomCardBackDefinition.CUSTOM_CARD_BACK_ID));
        Add("Background", static () => Name(Table.CurrentBackground, KRTCustomBackgroundDefinition.CUSTOM_BACKGROUND_ID));
        Add("Card Spot", static () => Name(Table.CurrentCardSpot));
        Add("Store", static () => "Google");
        Add("App Version Full", static () => KRTUtil.versionFull);
        Add("App Identifier", static () => KRTGameManagerBase.APP_IDENTIFIER, DeliveryLocation.Email);
        Add("Environment", static () => KRTGameManagerBase.ENV.ToString());
        // Registered outside the condition, so the report says Off when the details below are
        // missing.
        Add("Weekly Events Enabled", static () => OnOrOff(KRTWeeklyEventsManager.IsFeatureAvailable));
        if (KRTWeeklyEventsManager.IsFeatureAvailable)
        {
            // Deals completed out of the deals in the current event, such as 3/10.
            Add("Weekly Event Progress", static () =>
                $"{KRTWeeklyEventsManager.instance.dealsCompleted}/{KRTWeeklyEventsManager.instance.dealsInCurrentEvent}");
            Add("Weekly Events Num Badges", static () => Text(KRTWeeklyEventsManager.instance.archives.GetNumBadgesEarned()));
        }
    }

    private void AddSystem()
    {
        Add("Country Code", static () => KRTUtil.GetCountryCode(useLocaleOnly: false));
        Add("Brand", static () => KRTUtil.device.Brand);
        Add("System Time", static () => KRTDateTime.Now.ToString(CultureInfo.CurrentCulture));
        Add("Manufacturer", static () => KRTUtil.device.Brand);
        // Passes the method itself, without calling it, so this value too is read only when the
        // report is generated.
        Add("CPU Architecture", KRTUtil.GetCPUArchitecture);
    }

    private void AddAndroid()
    {
        Add("Android Version", KRTUtil.GetDeviceOSVersion, DeliveryLocation.Email);
        Add("Android SDK", KRTUtil.GetAndroidSDKVersion);
        Add("Device Model", KRTUtil.GetEngineDeviceModel, DeliveryLocation.Email);
        Add("Device", KRTUtil.GetAndroidDeviceType);
        Add("Don't Keep Activities", static () => OnOrOff(KRTUtil.IsDontKeepActivitiesEnabled()));
        Add("Fullscreen", static () => Game.GetAndroidFullscreenSettingAnalyticDescription());
    }

    /// <summary>
    /// Culture-independent digits, so counts and ids look the same from any player's device.
    /// </summary>
    private static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>The id of the player's own photo would mean nothing to support, so it is reported as "Custom".</summary>
    private static string? Name(KRTResourceDefinition? look, int? custom = null) =>
        look is null ? null : look.UniqueId == custom ? "Custom" : Text(look.UniqueId);
}
