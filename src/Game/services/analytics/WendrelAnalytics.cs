/*
 * Collects the player's settings as text and logs them as two events when more than a day has
 * passed since the last time. UpdateSettingsParameters drives this: it reads most settings again
 * only when refreshSettingValues is set or a log is due, and a few on every call.
 * SetSettingsParameter writes each value to settingsTD under a prefixed key and, if given, to one
 * of the two event dictionaries. The time of the last log is saved and loaded with the other
 * analytics data.
 */
using System.Globalization;
using KRT.Common;

namespace Wendrel;

/// <summary>
/// This game's analytics manager. It adds a summary of the settings, logged at most once a day. Like every analytics event it stays on this
/// machine.
/// </summary>
public sealed class WendrelAnalytics : KRTAnalyticsManager
{
    public const string FLURRY_SETTINGS_LAST_SENT_KEY = "FlurrySettingsLastDateSent", GAME_TD_DEAL_ENTRY_POINT = "deal_entry_point";
    public const string MIGRATION_ATTEMPTS_KEY = "migration_attempts";

    private const string TD_KEY_PREFIX = "setting_";
    private const int MIN_SECONDS_SINCE_START = 10;

    private static readonly Static<WendrelAnalytics> s_gameInstance = new();

    /// <summary>
    /// Reused between calls: values are overwritten in place, so an event also carries what earlier
    /// calls collected.
    /// </summary>
    private readonly Dictionary<string, string> settingsFlurry1 = new(10), settingsFlurry2 = new(10);

    /// <summary>
    /// Usable only after OnCreate has run.
    /// </summary>
    public static WendrelAnalytics gameInstance => s_gameInstance.Value!;

    /// <summary>In UTC.</summary>
    public DateTime lastTimeSettingsSent { get; private set; }

    /// <summary>The settings as last collected; null until the first time.</summary>
    public Dictionary<string, string>? settingsTD { get; private set; }

    /// <summary>Set when the player may have changed a setting.</summary>
    public bool refreshSettingValues { get; set; } = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        s_gameInstance.Value = this;
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        base.SaveMyData(argWriter);
        argWriter.SetDateTime(FLURRY_SETTINGS_LAST_SENT_KEY, lastTimeSettingsSent);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        base.LoadMyData(argReader);
        // Without a saved time the current time is used, so the first summary is due a day after
        // this load, not at once.
        lastTimeSettingsSent = argReader.GetDateTime(FLURRY_SETTINGS_LAST_SENT_KEY, KRTDateTime.UtcNow);
    }

    public void SetSettingsParameter(string key, string value, Dictionary<string, string>? settings) =>
        SetSettingsParameter(key, key, value, settings);

    /// <summary>
    /// Always writes to settingsTD, with the prefix: "draw" becomes "setting_draw". A null
    /// dictionary keeps the value out of the logged events.
    /// </summary>
    public void SetSettingsParameter(string flurryKey, string tdKey, string value, Dictionary<string, string>? settings)
    {
        if (settings is not null)
            settings[flurryKey] = value;
        (settingsTD ??= new(17))[TD_KEY_PREFIX + tdKey] = value;
    }

    public void UpdateSettingsParameters()
    {
        GameManager game = GameManager.AsGM;
        // Both conditions must hold. A summary held back only by the second one is logged by a
        // later call.
        bool isDue = KRTDateTime.UtcNow - lastTimeSettingsSent > TimeSpan.FromDays(1) && Time.Seconds >= MIN_SECONDS_SINCE_START;
        // Room for the 17 keys written here: ten for play, five for appearance and two on every
        // call.
        settingsTD ??= new(17);
        if (refreshSettingValues || isDue)
        {
            DescribePlay(game);
            // Goes straight into the event dictionary, so settingsTD has no entry for it.
            if (isDue)
                settingsFlurry2["notifications"] = OnOrOff(KRTDailyChallengesManager.instance.notificationsEnabled);
            DescribeAppearance(game);
            refreshSettingValues = false;
        }
        // This value and the next two are read on every call, whatever refreshSettingValues says.
        // This one also bypasses settingsTD.
        settingsFlurry2["fullscreen"] = game.GetAndroidFullscreenSettingAnalyticDescription();
        SetSettingsParameter("nicknameCreated", game.PlayerHasValidAlias() ? "Yes" : "No", settingsFlurry2);
        SetSettingsParameter("dontKeepActivities", OnOrOff(KRTUtil.IsDontKeepActivitiesEnabled()), settingsFlurry2);
        if (!isDue)
            return;
        LogEvent(AnalyticsServices.Flurry, "User_Settings_1", settingsFlurry1);
        LogEvent(AnalyticsServices.Flurry, "User_Settings_2", settingsFlurry2);
        // Starts the next one-day wait; SaveMyData stores it.
        lastTimeSettingsSent = KRTDateTime.UtcNow;
    }

    protected override KRTConversionValueAnalytics CreateConversionAnalytics() => new WendrelConversionValueAnalytics();

    private void DescribePlay(GameManager game)
    {
        WendrelUserSettings settings = game.gameSettings;
        // The deal in play counts before the setting: during a draw-one deal this reports "1" even
        // if the setting is already draw three. The setting is used when there is no such deal.
        DrawOption draw = (game.gameLogic?.currDealBase as WendrelDeal)?.currDrawOption ?? settings.drawOption;
        Set("orientation", game.GetSupportedScreenOrientation().ToString());
        Set("sounds", game.GetSoundOptionName());
        Set("animAndSounds", settings.isReducedAnimationsEnabled ? "Fewer" : "Many");
        Set("congratsScreen", OnOrOff(settings.showResultsScreen));
        Set("tapToMove", settings.tapToMoveOption.ToString());
        Set("showTimeMoves", OnOrOff(settings.showTimeMovesText));
        Set("scoring", game.GetScoringOptionName());
        Set("backButtonUndo", OnOrOff(settings.backButtonUndo));
        Set("autoHints", OnOrOff(settings.isAutoHintsEnabled));
        Set("draw", draw == DrawOption.DrawThree ? "3" : "1");

        void Set(string key, string value) => SetSettingsParameter(key, value, settingsFlurry1);
    }

    private void DescribeAppearance(GameManager game)
    {
        Set("rightHanded", OnOrOff(game.IsRightHandMode()));
        // Despite the keys, the values of these three are names, not indexes.
        Set("backgroundIndex", game.gameLogic?.CurrentBackground?.name);
        Set("cardBackIndex", game.gameLogic?.CurrentCardBack?.name);
        Set("cardFaceIndex", game.gameLogic?.CurrentCardFace?.name);
        // With null as the dictionary this reaches only settingsTD. A share of 0.25 becomes "25",
        // and the invariant culture keeps the decimal point the same in every language.
        SetSettingsParameter(
            "winningDealsPercentage", (game.gameSettings.winningDealsAmount * 100).ToString(CultureInfo.InvariantCulture), null);

        // A missing name is stored as empty text, which also overwrites the name from an earlier
        // call.
        void Set(string key, string? value) => SetSettingsParameter(key, value ?? "", settingsFlurry2);
    }

    private static string OnOrOff(bool value) => GameManager.BoolToOnOff(value);
}
