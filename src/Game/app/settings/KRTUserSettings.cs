/*
 * Holds the user's settings and moves them to and from two stores. SaveMyData writes to the save
 * store and then calls SaveEnginePlayerPrefValues for the engine's preferences, but LoadMyData
 * reads the save store alone, so LoadEnginePlayerPrefValues has to be called separately.
 * ApplyStartLook is static and can set the theme before an instance exists. A game can add
 * settings of its own by overriding the virtual load and save methods.
 */
namespace KRT.Common;

/// <summary>
/// The user's settings, as plain fields to be read at the time of use. Only the handedness notifies listeners; code that changes another
/// setting must update what depends on it.
/// </summary>
public class KRTUserSettings : KRTISaveable
{
    /// <summary>
    /// These strings are part of the save format. Changing one, even an irregular one such as
    /// "fewerAnimations", would make the stored value unreachable and bring back the default.
    /// </summary>
    public const string HANDEDNESS_KEY = "Handedness", SHOW_RESULTS_SCREEN_KEY = "ShowResultsScreen";
    public const string BACK_BUTTON_UNDO_KEY = "BackButtonUndo";
    public const string REDUCED_ANIMS_ENABLED_KEY = "fewerAnimations", REDUCED_AUDIO_ENABLED_KEY = "reducedAudioEnabled";
    public const string STATUS_BAR_KEY = "statusBar", OUT_OF_MOVES_DETECTION_ENABLED = "OutOfMovesDetectionEnabled";
    public const string AUDIO_ENABLED_KEY = "audioEnabled", TAP_TO_MOVE_OPTION_KEY = "tapToMoveOption";
    public const string CARD_DRAGGING_ENABLED_KEY = "cardDraggingEnabled", SWIPE_TO_TOGGLE_TOOLBAR = "swipeToToggleToolbar";
    public const string SPECIAL_EVENTS_ENABLED = "SpecialEventsEnabled", AUTO_HINTS_ENABLED_KEY = "autoHintsEnabled";
    public const string DARK_MODE_ENABLED_KEY = "darkModeEnabled", EMPHASIZED_HINTS_KEY = "emphasizedHintsKey";
    public const string SKIP_WINNING_CARD_ANIMATIONS = "skipWinningCardAnimations";
    public const string GAME_MODE_HEADER_COLLAPSED_KEY = "gameModeHeaderCollapsed";
    public const string PREFERENCES_HEADER_COLLAPSED_KEY = "preferencesHeaderCollapsed";
    public const string VISUAL_STYLES_HEADER_COLLAPSED_KEY = "visualStylesHeaderCollapsed";
    public const string INFORMATION_HEADER_COLLAPSED_KEY = "informationHeaderCollapsed";

    // These are needed before the save store has loaded, so they are kept in the engine's preferences.
    public const string SUPPORTED_ORIENTATIONS_KEY = "SupportedUserOrientations", ANDROID_FULLSCREEN_KEY = "AndroidFullscreen";
    /// <summary>
    /// A copy of the dark mode setting for ApplyStartLook. LoadMyData reads the one under
    /// DARK_MODE_ENABLED_KEY, which takes over once it has loaded.
    /// </summary>
    private const string DARK_START_KEY = "StartsDark";

    /// <summary>
    /// Needs its stored value before the first SaveMyData, which would otherwise overwrite that
    /// value with false.
    /// </summary>
    public bool isStatusBarEnabled;
    /// <summary>
    /// Change the value inside and not the object, or listeners stay attached to the old one.
    /// </summary>
    public KRTWatchedValue<KRTHandedness> handedness = new(KRTHandedness.Right);
    public KRTScreenOrientation supportedOrientation = KRTScreenOrientation.Auto;

    /// <summary>Whether the window is fullscreen. Off on the first run.</summary>
    public bool androidFullscreenSetting;

    public bool showResultsScreen = true;
    public bool backButtonUndo;
    public bool isReducedAudioEnabled;
    public bool isReducedAnimationsEnabled;
    /// <summary>
    /// False until LoadMyData has run, although its default there is true. The same goes for
    /// out-of-moves detection, card dragging, special events and automatic hints, so reading these
    /// fields before loading does not give the defaults.
    /// </summary>
    public bool isAudioEnabled;
    public bool outOfMovesDetectionEnabled;
    public KRTTapToMoveOption tapToMoveOption = KRTTapToMoveOption.Auto;
    public bool cardDraggingEnabled;
    public bool swipeToToggleToolbar;
    public bool specialEventsEnabled;
    public bool isAutoHintsEnabled;
    public bool emphasizedHints;
    public bool skipWinningCardAnimations;
    public bool gameModeHeaderCollapsed;
    public bool preferencesHeaderCollapsed;
    public bool visualStylesHeaderCollapsed;
    public bool informationHeaderCollapsed;

    /// <summary>Setting it switches the UI theme at once.</summary>
    public bool isDarkModeEnabled
    {
        get;
        // Assigns from right to left, first the stored setting and then the theme, so the two stay
        // equal.
        set => Theme.Dark = field = value;
    }

    /// <summary>
    /// Used by LoadMyData when the save has no entry. A game overrides it to start with detection
    /// off; a choice already saved is not affected.
    /// </summary>
    public virtual bool outOfMovesDetectionDefaultValue => true;

    /// <summary>
    /// An override must call this method, or the common settings and the engine's preferences are
    /// not written.
    /// </summary>
    public virtual void SaveMyData(KRTIStorageWriter argWriter)
    {
        // Enums are stored as their integers, so Left is saved as -1 and Right as 1.
        argWriter.SetInt(HANDEDNESS_KEY, (int)handedness.value);
        argWriter.SetBool(SHOW_RESULTS_SCREEN_KEY, showResultsScreen);
        argWriter.SetBool(BACK_BUTTON_UNDO_KEY, backButtonUndo);
        argWriter.SetBool(REDUCED_ANIMS_ENABLED_KEY, isReducedAnimationsEnabled);
        argWriter.SetBool(REDUCED_AUDIO_ENABLED_KEY, isReducedAudioEnabled);
        argWriter.SetBool(STATUS_BAR_KEY, isStatusBarEnabled);
        argWriter.SetBool(OUT_OF_MOVES_DETECTION_ENABLED, outOfMovesDetectionEnabled);
        argWriter.SetBool(AUDIO_ENABLED_KEY, isAudioEnabled);
        argWriter.SetInt(TAP_TO_MOVE_OPTION_KEY, (int)tapToMoveOption);
        argWriter.SetBool(CARD_DRAGGING_ENABLED_KEY, cardDraggingEnabled);
        argWriter.SetBool(SWIPE_TO_TOGGLE_TOOLBAR, swipeToToggleToolbar);
        argWriter.SetBool(SPECIAL_EVENTS_ENABLED, specialEventsEnabled);
        argWriter.SetBool(AUTO_HINTS_ENABLED_KEY, isAutoHintsEnabled);
        argWriter.SetBool(DARK_MODE_ENABLED_KEY, isDarkModeEnabled);
        argWriter.SetBool(EMPHASIZED_HINTS_KEY, emphasizedHints);
        argWriter.SetBool(SKIP_WINNING_CARD_ANIMATIONS, skipWinningCardAnimations);
        argWriter.SetBool(GAME_MODE_HEADER_COLLAPSED_KEY, gameModeHeaderCollapsed);
        argWriter.SetBool(PREFERENCES_HEADER_COLLAPSED_KEY, preferencesHeaderCollapsed);
        argWriter.SetBool(VISUAL_STYLES_HEADER_COLLAPSED_KEY, visualStylesHeaderCollapsed);
        argWriter.SetBool(INFORMATION_HEADER_COLLAPSED_KEY, informationHeaderCollapsed);
        // Written with every save, so that the preferences' copy of dark mode matches the value
        // saved above and the next start shows the right look.
        SaveEnginePlayerPrefValues();
    }

    /// <summary>Loads all but the status bar setting, which the game manager loads and applies.</summary>
    public virtual void LoadMyData(KRTIStorageReader argReader)
    {
        // Goes through the watched value, so that listeners learn of the loaded hand.
        handedness.value = argReader.GetEnum(HANDEDNESS_KEY, KRTHandedness.Right);
        showResultsScreen = argReader.GetBool(SHOW_RESULTS_SCREEN_KEY, defaultValue: true);
        backButtonUndo = argReader.GetBool(BACK_BUTTON_UNDO_KEY, defaultValue: false);
        isReducedAnimationsEnabled = argReader.GetBool(REDUCED_ANIMS_ENABLED_KEY, defaultValue: false);
        isReducedAudioEnabled = argReader.GetBool(REDUCED_AUDIO_ENABLED_KEY, defaultValue: false);
        outOfMovesDetectionEnabled = argReader.GetBool(OUT_OF_MOVES_DETECTION_ENABLED, outOfMovesDetectionDefaultValue);
        isAudioEnabled = argReader.GetBool(AUDIO_ENABLED_KEY, defaultValue: true);
        tapToMoveOption = argReader.GetEnum(TAP_TO_MOVE_OPTION_KEY, KRTTapToMoveOption.Auto);
        cardDraggingEnabled = argReader.GetBool(CARD_DRAGGING_ENABLED_KEY, defaultValue: true);
        swipeToToggleToolbar = argReader.GetBool(SWIPE_TO_TOGGLE_TOOLBAR, defaultValue: false);
        specialEventsEnabled = argReader.GetBool(SPECIAL_EVENTS_ENABLED, defaultValue: true);
        isAutoHintsEnabled = argReader.GetBool(AUTO_HINTS_ENABLED_KEY, defaultValue: true);
        // Goes through the property's setter, so loading also switches the theme, replacing what
        // ApplyStartLook had chosen.
        isDarkModeEnabled = argReader.GetBool(DARK_MODE_ENABLED_KEY, defaultValue: false);
        emphasizedHints = argReader.GetBool(EMPHASIZED_HINTS_KEY, defaultValue: false);
        skipWinningCardAnimations = argReader.GetBool(SKIP_WINNING_CARD_ANIMATIONS, defaultValue: false);
        gameModeHeaderCollapsed = argReader.GetBool(GAME_MODE_HEADER_COLLAPSED_KEY, defaultValue: false);
        preferencesHeaderCollapsed = argReader.GetBool(PREFERENCES_HEADER_COLLAPSED_KEY, defaultValue: false);
        visualStylesHeaderCollapsed = argReader.GetBool(VISUAL_STYLES_HEADER_COLLAPSED_KEY, defaultValue: false);
        informationHeaderCollapsed = argReader.GetBool(INFORMATION_HEADER_COLLAPSED_KEY, defaultValue: false);
    }

    /// <summary>
    /// Writes all three values at once from the current fields. Called before
    /// LoadEnginePlayerPrefValues, it would replace a stored orientation with Auto and a stored
    /// fullscreen setting with false. The flags are kept as 1 and 0 and read back by comparing with
    /// 0.
    /// </summary>
    public void SaveEnginePlayerPrefValues()
    {
        Preferences.Set(SUPPORTED_ORIENTATIONS_KEY, (int)supportedOrientation);
        Preferences.Set(ANDROID_FULLSCREEN_KEY, androidFullscreenSetting ? 1 : 0);
        Preferences.Set(DARK_START_KEY, isDarkModeEnabled ? 1 : 0);
    }

    public void LoadEnginePlayerPrefValues()
    {
        // The current field value is the default, so a missing key leaves the setting as it was:
        // true gives 1, which reads back as true.
        androidFullscreenSetting = Preferences.Get(ANDROID_FULLSCREEN_KEY, androidFullscreenSetting ? 1 : 0) != 0;
        LoadSupportedOrientation();
    }

    /// <summary>Applies dark mode before the save store has loaded, so that the first frame matches the table that follows.</summary>
    public static void ApplyStartLook() => Theme.Dark = Preferences.Get(DARK_START_KEY, 0) != 0;

    /// <summary>
    /// A missing key gives Auto whatever the field held, unlike the fullscreen setting above. The
    /// stored number is cast directly, which makes the order of the enum part of the format: 1 is
    /// read as Landscape.
    /// </summary>
    public void LoadSupportedOrientation() =>
        supportedOrientation = (KRTScreenOrientation)Preferences.Get(SUPPORTED_ORIENTATIONS_KEY, (int)KRTScreenOrientation.Auto);
}
