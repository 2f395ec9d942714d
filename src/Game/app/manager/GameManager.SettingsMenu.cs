/*
 * Builds the settings menu as a list of entry models and keeps it up to date.
 * CreateSettingsEntries joins the sections in display order, and PreCacheSettingsMenu turns them
 * into the menu, which must exist before UpdateSettingsMenu has any effect. Toggles and groups
 * hold a getter and a setter: simple ones write the setting in a lambda, while those with side
 * effects hand over to a method such as SetSoundOption. The small factories at the end, Header,
 * Link, Toggle and Group, fill in the models and translate header and group names from their keys.
 */
using KRT.Common;
using KRT.Goals;
using KRT.Localization;
using KRT.UI;
using Icon = KRT.UI.SettingsIconType;
using Page = KRT.UI.KRTCustomizePickerController.CustomizationPage;
using Type = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace Wendrel;

// The entries of the settings menu. Each reads and writes its setting directly, and the next save stores it.
public sealed partial class GameManager
{
    private static KRTUIManager UI => KRTUIManager.instance;

    /// <summary>Builds the settings menu. Its texts keep the language that is set now.</summary>
    public void PreCacheSettingsMenu()
    {
        // The menu is not destroyed on dismissal, so the same entries serve each time it opens.
        // Whatever is read while they are built, such as texts and the collapsed state of headers,
        // stays as it was until the menu is built again or an entry is changed by its id.
        UI.settingsMenu = UI.CreateSettingsMenu(
            Text(LocKey.KRT.SETTINGS), CreateSettingsEntries(), DismissSettingsMenu, null, argDestroyOnDismiss: false);
        if (UI.settingsMenu is not { } menu)
            return;
        UI.AddInteractionAnalyticsEventsToSettingsMenu(menu, "Settings");
        // The goal entries were built without regard to whether goals are on, so the new menu
        // needs this first update.
        UpdateSettingsMenu();
    }

    public override void UpdateSettingsMenu()
    {
        if (UI.settingsMenu is not { } menu)
            return;
        // Goals can be turned on or off after the menu was built, so the header and its two
        // toggles are switched at each update instead of being left out of the list. The ids must
        // match those in CreateGoalEntries.
        foreach (string id in (ReadOnlySpan<string>)["Goals", "GOAL_ANIMATIONS", "GOAL_NOTIFICATIONS"])
            menu.ToggleEntrySetting(id, KRTGoalsManager.IsGoalsEnabled);
        base.UpdateSettingsMenu();
    }

    public void DismissSettingsMenu() => WendrelUIManager.gameInstance.DismissSettingsMenu(false);

    /// <summary>
    /// The spreads run the section methods at once and in this order, including those written as
    /// iterators, so the list is complete when it returns. The look entries come first and have no
    /// header; each later section opens with its own, whose callback stores the collapsed state.
    /// </summary>
    internal List<KRTListViewEntryModelBase> CreateSettingsEntries() =>
    [
        .. CreateLookEntries(),
        .. CreateGameModeEntries(),
        .. CreatePreferenceEntries(),
        .. CreateVisualStyleEntries(),
        .. CreateGoalEntries(),
        Header(
            "Information", LocKey.KRT.INFORMATION, gameSettings.informationHeaderCollapsed,
            v => gameSettings.informationHeaderCollapsed = v),
        Link("HowToPlay", Text(LocKey.KRT.HOW_TO_PLAY), ShowHowToPlayFromSettings),
        Link("Support", Text(LocKey.KRT.SUPPORT), ShowCustomerSupportEmail),
    ];

    /// <summary>
    /// The dark mode entry is the one here whose setter may not take effect: AttemptToSetDarkMode
    /// hands the request on with two callbacks, and the setting is written only when one of them
    /// runs. The sound labels stand in the order of the indexes that GetSoundOption returns.
    /// </summary>
    private IEnumerable<KRTListViewEntryModelBase> CreateLookEntries()
    {
        WendrelUIManager ui = WendrelUIManager.gameInstance;
        return
        [
            Link("SETTINGS_PREMIUM_THEMES", Text(LocKey.KRT.THEMES), static () => UI.CreateAndShowPremiumThemeSelector(), Icon.Themes),
            Link(
                "SETTINGS_CUSTOMIZE_BACKGROUND", Text(LocKey.KRT.SETTINGS_CUSTOMIZE_BACKGROUND),
                static () => ShowCustomizationFromSettings(Page.BasicCustomization, Type.Backgrounds), Icon.Background),
            Link(
                "SETTINGS_CUSTOMIZE_CARD_FACE", Text(LocKey.KRT.SETTINGS_CUSTOMIZE_CARD_FACE),
                static () => ShowCustomizationFromSettings(Page.BasicCustomization, Type.CardFace), Icon.CardFace),
            Link(
                "SETTINGS_CUSTOMIZE_CARD_BACK", Text(LocKey.KRT.SETTINGS_CUSTOMIZE_CARD_BACK),
                static () => ShowCustomizationFromSettings(Page.BasicCustomization, Type.CardBack), Icon.CardBack),
            new KRTListViewEntryModelToggleLink
            {
                ID = "DarkMode", name = Text(LocKey.KRT.SETTINGS_DARK_MODE_LABEL), iconImageIndex = (int)Icon.DarkMode,
                getCheckBoxValue = () => gameSettings.isDarkModeEnabled, setCheckBoxValue = AttemptToSetDarkMode,
            },
            Link(
                "WINNING_ANIMATION_COLLECTION", Text(LocKey.KRT.WINNING_ANIMATION_COLLECTION_TITLE), ShowAnimationCollection,
                Icon.WinningAnimationCollection),
            Link("Statistics", Text(LocKey.KRT.STATISTICS), () => ui.ShowStatisticsMenu(), Icon.Statistics),
            Link(
                "Local Leaderboards", Text(LocKey.KRT.LOCAL_LEADERBOARD_SETTING), () => ui.ShowLocalLeaderboardsSettings(),
                Icon.GameCenter),
            Group(
                "Sounds", LocKey.KRT.SOUNDS, [Text(LocKey.KRT.OFF), Text(LocKey.KRT.REDUCED), Text(LocKey.KRT.ON)],
                GetSoundOption, SetSoundOption,
                Icon.Sounds),
        ];
    }

    /// <summary>
    /// The draw option is cast between enum and index, so the enum values must be 0 and 1 in the
    /// order of the two labels. The scoring title includes the option set at build time; later
    /// choices replace it through the id "ScoringOption", so that id must stay the same in both
    /// places. The winning deals amount is rounded to two decimals before it is stored, so 0.456
    /// becomes 0.46.
    /// </summary>
    private IEnumerable<KRTListViewEntryModelBase> CreateGameModeEntries() =>
    [
        Header(
            "Game_Mode", LocKey.Game.GAME_MODE_SETTINGS_HEADER, gameSettings.gameModeHeaderCollapsed,
            v => gameSettings.gameModeHeaderCollapsed = v),
        Group(
            "DrawOption", LocKey.Game.DRAW_OPTION, [Text(LocKey.Game.DRAW_OPTION_1), Text(LocKey.Game.DRAW_OPTION_3)],
            () => (int)gameSettings.drawOption, index => AttemptToSetDrawOption((DrawOption)index)),
        Link(
            "ScoringOption", KRTLocalization.Get(LocKey.Game.SCORE_SETTINGS_TITLE, GetScoringText()),
            static () => WendrelUIManager.gameInstance.ShowScoringOptionMenu(), description: Text(LocKey.Game.SCORING_DESCRIPTION)),
        Link(
            "Winning Deals Setting", Text(LocKey.KRT.WINNING_DEALS_SETTING_HEADER),
            () => UI.ShowWinningDealsSettingMenu(
                () => gameSettings.winningDealsAmount, amount => gameSettings.winningDealsAmount = MathF.Round(amount, 2))),
    ];

    private IEnumerable<KRTListViewEntryModelBase> CreatePreferenceEntries()
    {
        // The lambdas below capture this settings object, not the gameSettings member. If
        // gameSettings were given another object, these entries would go on reading and writing
        // the old one until the menu was built again, whereas the sections that name gameSettings
        // in their lambdas would follow the change.
        WendrelUserSettings s = gameSettings;
        yield return Header(
            "Preferences", LocKey.Game.PREFERENCES_SETTINGS_HEADER, s.preferencesHeaderCollapsed, v => s.preferencesHeaderCollapsed = v);
        // The labels, the getter and the setter must agree on the order Off, On, Auto. Both
        // switches spell out the mapping, so the numeric values of the enum do not matter, and any
        // other value or index ends up as Auto.
        yield return Group(
            "TapToMoveOption", LocKey.KRT.TAP_TO_MOVE_OPTION, [Text(LocKey.KRT.OFF), Text(LocKey.KRT.ON), Text(LocKey.KRT.AUTO)],
            () => s.tapToMoveOption switch { KRTTapToMoveOption.Off => 0, KRTTapToMoveOption.On => 1, _ => 2 },
            index => AttemptToSetTapToMoveOption(
                index switch { 0 => KRTTapToMoveOption.Off, 1 => KRTTapToMoveOption.On, _ => KRTTapToMoveOption.Auto }),
            description: Text(LocKey.Game.CLICK_TO_MOVE_NOTE));
        // The setter refuses to turn dragging off while tap to move is Off, so the getter may
        // still return true after the player's tap.
        yield return Toggle("CardDragging", Text(LocKey.KRT.CARD_DRAGGING), () => s.cardDraggingEnabled, AttemptToSetCardDraggingEnabled);
        yield return Toggle(
            "QuickPlay", Text(LocKey.Game.QUICK_PLAY), () => s.quickPlayEnabled, v => s.quickPlayEnabled = v,
            Text(LocKey.Game.QUICK_PLAY_DESCRIPTION));
        yield return Toggle(
            "AutoHints", Text(LocKey.KRT.AUTO_HINTS), () => s.isAutoHintsEnabled, SetAutoHintsEnabled, Text(LocKey.KRT.AUTO_HINTS_DESC));
        yield return Toggle(
            "EmphasizedHints", Text(LocKey.KRT.EMPHASIZED_HINTS_SETTINGS_TITLE), () => s.emphasizedHints, v => s.emphasizedHints = v);
        yield return Toggle(
            "OutOfMovesDetection", Text(LocKey.KRT.SETTING_OUT_OF_MOVES_DETECTION), () => s.outOfMovesDetectionEnabled,
            v => s.outOfMovesDetectionEnabled = v);
        yield return Toggle(
            "SwipeToToggleTooblar", Text(LocKey.KRT.SWIPE_TO_TOGGLE_TOOLBAR), () => s.swipeToToggleToolbar,
            v => s.swipeToToggleToolbar = v);
        // Tested only while the list is built, so a player who becomes eligible later gets these
        // two entries when the menu is next built. The pattern also covers a missing manager.
        if (KRT.SpecialEvents.KRTSpecialEventsManager.instance is { IsEligibleForSpecialEvents: true } events)
        {
            yield return Toggle(
                "SpecialEventsEnabled", Text(LocKey.KRT.SETTINGS_ENABLE_SPECIAL_EVENTS),
                () => s.specialEventsEnabled, SetSpecialEventsEnabled,
                Text(LocKey.KRT.SETTINGS_ENABLE_SPECIAL_EVENTS_DESCRIPTION));
            // This value is kept by the events manager and not in the user settings, unlike the
            // toggle above it.
            yield return Toggle(
                "SpecialEventsNotifications", Text(LocKey.KRT.SETTINGS_ENABLE_SPECIAL_EVENTS_NOTIFICATIONS),
                () => events.specialEventsNotificationsEnabled, events.SetNotificationsEnabled);
        }
        yield return Toggle(
            "BackButtonUndo", Text(LocKey.KRT.BACK_BUTTON_UNDO_OPTION), () => s.backButtonUndo, v => s.backButtonUndo = v,
            Text(LocKey.KRT.BACK_BUTTON_UNDO_OPTION_DESC));
    }

    private IEnumerable<KRTListViewEntryModelBase> CreateVisualStyleEntries()
    {
        WendrelUserSettings s = gameSettings;
        yield return Header(
            "Visual_Style", LocKey.Game.VISUAL_STYLE_SETTINGS_HEADER, s.visualStylesHeaderCollapsed,
            v => s.visualStylesHeaderCollapsed = v);
        yield return Toggle("Show_Score", Text(LocKey.Game.SHOW_SCORE_SETTING), () => s.showScoreText, SetShowScore);
        yield return Toggle(
            "Show_Time_Moves", Text(LocKey.Game.SHOW_TIME_MOVES_SETTING), () => s.showTimeMovesText, SetShowTimeAndMoves,
            Text(LocKey.Game.SHOW_TIME_MOVES_SETTING_DESC));
        // The labels follow the menu indexes of GetCardSpotOption, off, light and dark, and not
        // the order of the spot ids.
        yield return Group(
            "Card Spots", LocKey.KRT.CARD_SPOTS,
            [Text(LocKey.KRT.OFF), Text(LocKey.Game.LIGHT_CARD_SPOT_OPTION), Text(LocKey.Game.DARK_CARD_SPOT_OPTION)],
            GetCardSpotOption, SetCardSpotOption);
        yield return Toggle(
            "ResultScreenShow", Text(LocKey.KRT.RESULT_SCREEN_SHOW_OPTION), () => s.showResultsScreen, v => s.showResultsScreen = v,
            Text(LocKey.KRT.RESULT_SCREEN_SHOW_OPTION_DESC));
        yield return Toggle("RIGHT_HANDED", Text(LocKey.KRT.RIGHT_HANDED), IsRightHandMode, SetRightHandMode);
        yield return Toggle(
            "FewerAnimations", Text(LocKey.Game.FEWER_ANIMATIONS_AND_SOUNDS), () => s.isReducedAnimationsEnabled,
            v => s.isReducedAnimationsEnabled = v, Text(LocKey.Game.FEWER_ANIMATIONS_AND_SOUNDS_DESC));
        yield return Toggle(
            "SkipWinningAnimations", Text(LocKey.KRT.SKIP_CARD_WINNING_ANIMATIONS_SETTING), () => s.skipWinningCardAnimations,
            v => s.skipWinningCardAnimations = v);
        // Like the special events test, this one is made once per build of the menu.
        if (ShouldShowAndroidFullscreenSetting())
        {
            yield return Toggle(
                "AndroidFullscreen", Text(LocKey.KRT.SETTINGS_ANDROID_FULLSCREEN), GetAndroidFullscreenSetting, SetAndroidFullscreenSetting,
                Text(LocKey.KRT.SETTINGS_ANDROID_FULLSCREEN_DESC));
        }
        // The selector calls SetMultiplayerAvatar with the chosen id. If no view is returned, the
        // button text is skipped.
        yield return Link(
            "MultiplayerAvatarSelection", Text(LocKey.KRT.AVATAR_SELECTION),
            () => WendrelUIManager.gameInstance.ShowAvatarSelectorView(SetMultiplayerAvatar, null)
                ?.SetDoneButtonText(Text(LocKey.KRT.DONE)));
    }

    /// <summary>
    /// Built even when goals are off, because UpdateSettingsMenu decides their state. Both toggles
    /// read from the goals manager, but only the notifications setter checks first whether goals
    /// are on.
    /// </summary>
    private IEnumerable<KRTListViewEntryModelBase> CreateGoalEntries() =>
    [
        Header("Goals", LocKey.KRT.GOALS, gameSettings.goalsHeaderCollapsed, v => gameSettings.goalsHeaderCollapsed = v),
        Toggle(
            "GOAL_ANIMATIONS", Text(LocKey.KRT.GOAL_ANIMATIONS), static () => KRTGoalsManager.instance.goalAnimationsEnabled,
            static v => KRTGoalsManager.instance.SetGoalAnimationsEnabled(v)),
        Toggle(
            "GOAL_NOTIFICATIONS", Text(LocKey.KRT.GOAL_NOTIFICATIONS),
            static () => KRTGoalsManager.instance.goalNotificationsEnabled,
            SetGoalNotificationsEnabled),
    ];

    /// <summary>
    /// There are two overloads because LocKey.KRT and LocKey.Game are separate types, which is also
    /// why Header and Group come in pairs.
    /// </summary>
    private static string Text(LocKey.KRT key) => KRTLocalization.GetTranslatedValue(key);

    private static string Text(LocKey.Game key) => KRTLocalization.GetTranslatedValue(key);

    /// <summary>
    /// Takes the collapsed state as a plain value, read once at build time, where toggles and
    /// groups take a function that can be asked again. Later changes travel only outwards, through
    /// the callback.
    /// </summary>
    private static KRTListViewEntryModelHeader Header(string id, LocKey.KRT key, bool isCollapsed, Action<bool> changed) =>
        new() { ID = id, header = Text(key), isCollapsed = isCollapsed, collapsibleStatusChanged = changed };

    private static KRTListViewEntryModelHeader Header(string id, LocKey.Game key, bool isCollapsed, Action<bool> changed) =>
        new() { ID = id, header = Text(key), isCollapsed = isCollapsed, collapsibleStatusChanged = changed };

    /// <summary>
    /// A missing icon becomes index -1, because the cast of a null icon stays null and falls to the
    /// right side of the operator.
    /// </summary>
    private static KRTListViewEntryModelLink Link(string id, string name, Action selected, Icon? icon = null, string? description = null) =>
        new() { ID = id, name = name, description = description, onSelected = selected, iconImageIndex = (int?)icon ?? -1 };

    /// <summary>
    /// Stores the two functions without calling them, so building an entry neither reads nor
    /// changes the setting.
    /// </summary>
    private static KRTListViewEntryModelToggle Toggle(
        string id, string name, Func<bool> get, Action<bool> set, string? description = null) =>
        new() { ID = id, name = name, description = description, getCheckBoxValue = get, setCheckBoxValue = set };

    /// <summary>
    /// The numbers that get returns and set receive are positions in options, so adding or moving a
    /// label means changing both functions too. With Off, Reduced and On, for instance, 1 means
    /// Reduced.
    /// </summary>
    private static KRTListViewEntryModelToggleGroup Group(
        string id, LocKey.KRT key, List<string> options, Func<int> get, Action<int> set,
        Icon? icon = null, string? description = null) => new()
        {
            ID = id, name = Text(key), description = description, multiSelectionOptions = options,
            getSelection = get, setSelection = set, iconImageIndex = (int?)icon ?? -1,
        };

    /// <summary>
    /// Takes no icon or description, so both keep the defaults of the model class.
    /// </summary>
    private static KRTListViewEntryModelToggleGroup Group(
        string id, LocKey.Game key, List<string> options, Func<int> get, Action<int> set) =>
        new() { ID = id, name = Text(key), multiSelectionOptions = options, getSelection = get, setSelection = set };
}
