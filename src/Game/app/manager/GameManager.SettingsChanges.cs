/*
 * Applies changes to settings that need more than a stored value, such as a check, a question to
 * the player or an update elsewhere. The AttemptTo methods may refuse a change or wait for an
 * answer before making it. When a card movement or draw change is refused or held back,
 * UpdateSettingsMenu runs with the setting still at its old value, so that the menu shows what is
 * stored. Sound and card spots are exchanged with the menu as list indexes from zero, which are
 * turned into flags or ids here.
 */
using KRT.Ads;
using KRT.Common;
using KRT.Goals;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.UI;
using KRT.WinningDeals;

namespace Wendrel;

// Setters for the settings whose changes have side effects.
public sealed partial class GameManager
{
    private const int LIGHT_CARD_SPOTS_ID = 1, DARK_CARD_SPOTS_ID = 2, NO_CARD_SPOTS_ID = 3;
    private const string WARNING_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Warning_";

    /// <summary>
    /// Audio off wins over reduced, so the result is 0 for off, 1 for reduced and 2 for full sound,
    /// the same indexes that SetSoundOption takes.
    /// </summary>
    public int GetSoundOption() => !gameSettings.isAudioEnabled ? 0 : gameSettings.isReducedAudioEnabled ? 1 : 2;

    public string GetSoundOptionName() => GetSoundOption() switch { 0 => "Off", 1 => "Reduced", _ => "On" };

    public void SetSoundOption(int index)
    {
        if (index is < 0 or > 2)
            return;
        // Index 0 clears both flags, 1 sets both, and 2 sets only isAudioEnabled. Ads follow that
        // flag alone, so reduced sound leaves ad audio enabled.
        gameSettings.isAudioEnabled = index > 0;
        gameSettings.isReducedAudioEnabled = index == 1;
        KRTAdManager.instance.SetAdAudioEnabled(gameSettings.isAudioEnabled);
    }

    /// <summary>
    /// A winning or daily deal is known to be solvable only with its initial draw option, so the first change needs confirmation.
    /// </summary>
    public void AttemptToSetDrawOption(DrawOption option)
    {
        // Goes straight through when no game is in progress, when the deal is of another type, or
        // when drawDidChange is already true for it.
        if (gameLogic is not { IsGameInProgress: true } ||
            gameLogic.currDeal is not { type: KRTDealBase.Type.Winning or KRTDealBase.Type.Daily, drawDidChange: false })
        {
            SetDrawOption(option);
            return;
        }
        // The setting has not changed yet, so the menu goes back to the old option while the
        // question is open. Cancel then has nothing to undo and needs no handler.
        UpdateSettingsMenu();
        Report(AnalyticsServices.TreasureData, "DrawPromptShown");
        UI.ShowMessageBox(UI.CreateMessageBox()
            .SetTitle(Text(LocKey.Game.APPTITLE)).SetMainText(Text(LocKey.Game.CHANGE_DRAW_WARNING_MESSAGE)).SetImage(WARNING_IMAGE)
            .SetButton1(Text(LocKey.KRT.CANCEL), null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(Text(LocKey.Game.CHANGE_DRAW_WARNING_CONFIRM), Confirm, KRTMessageBoxController.ButtonColor.Red));

        void Confirm()
        {
            SetDrawOption(option);
            Report(AnalyticsServices.TreasureData, "DrawPromptConfirm");
        }
    }

    public void SetDrawOption(DrawOption option, bool updateCurrentDeal = true)
    {
        gameSettings.drawOption = option;
        UpdateSettingsMenu();
        KRTPlayableWinningDealsManager.instance.FillCache();
        GameLogic logic = gameLogic;
        // With updateCurrentDeal false, the move detection state is left alone. Otherwise a
        // finding of no useful moves is dropped, since it was reached under the old draw option
        // and may not hold with the new one.
        if (updateCurrentDeal)
        {
            logic.OnDrawTypeChanged();
            logic.logicState.detectedNoUsefulMoves = false;
            logic.logicState.moveMadeOrFoundSinceLastRecycle = true;
        }
        logic.RevalidateAutoComplete();
    }

    public void SetAutoHintsEnabled(bool enabled)
    {
        if (gameSettings.isAutoHintsEnabled == enabled)
            return;
        gameSettings.isAutoHintsEnabled = enabled;
        if (!enabled)
            gameLogic.hintManager.ClearHints(forceClearAutomatic: true, forceClearTutorial: true);
    }

    public void AttemptToSetTapToMoveOption(KRTTapToMoveOption option)
    {
        // One half of a rule that AttemptToSetCardDraggingEnabled completes. With dragging off,
        // Off is refused here; with tap to move at Off, dragging cannot be turned off there. A
        // refused option also leaves tapMovePrompt uncompleted.
        if (option == KRTTapToMoveOption.Off && !gameSettings.cardDraggingEnabled)
        {
            DisplayCardMovementSettingsError();
            return;
        }
        gameSettings.tapToMoveOption = option;
        tapMovePrompt?.Complete();
    }

    public void AttemptToSetCardDraggingEnabled(bool enabled)
    {
        if (!enabled && gameSettings.tapToMoveOption == KRTTapToMoveOption.Off)
            DisplayCardMovementSettingsError();
        else
            gameSettings.cardDraggingEnabled = enabled;
    }

    /// <summary>Tells the player that tap to move and card dragging cannot both be off.</summary>
    public void DisplayCardMovementSettingsError()
    {
        UpdateSettingsMenu();
        UI.ShowMessageBox(UI.CreateMessageBox()
            .SetTitle(Text(LocKey.KRT.CARD_MOVEMENT_SETTINGS_ERROR_TITLE))
            .SetMainText(KRTLocalization.Get(
                LocKey.KRT.CARD_MOVEMENT_SETTINGS_ERROR_MESSAGE, Text(LocKey.KRT.TAP_TO_MOVE_OPTION), Text(LocKey.KRT.CARD_DRAGGING)))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Cry_").SetButton2Active(false)
            .SetButton1(Text(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue));
    }

    /// <summary>
    /// Menu indexes and spot ids differ: ids 3, 1 and 2 are indexes 0, 1 and 2. No spot, or an
    /// unknown id, counts as light, index 1.
    /// </summary>
    public int GetCardSpotOption() =>
        gameLogic.CurrentCardSpot?.UniqueId switch { NO_CARD_SPOTS_ID => 0, DARK_CARD_SPOTS_ID => 2, _ => 1 };

    public void SetCardSpotOption(int index)
    {
        // The 0 marks an index outside 0 to 2, which is ignored, as is a lookup that yields no
        // spot.
        int id = index switch { 0 => NO_CARD_SPOTS_ID, 1 => LIGHT_CARD_SPOTS_ID, 2 => DARK_CARD_SPOTS_ID, _ => 0 };
        if (id != 0 && gameLogic.playCustomizationOptions?.GetCardSpotBackgroundForIdOrDefault(id) is { } spot)
            gameLogic.ChangeCardSpotBackground(spot);
    }

    public void SetDarkModeOption(bool enabled)
    {
        gameSettings.isDarkModeEnabled = enabled;
        UI.RemoveDarkModeBadgeFromSettings();
        UpdateSettingsMenu();
    }

    public void SetMultiplayerAvatar(int id)
    {
        avatarID = id;
        // An empty name is logged when the options are of another type or no avatar is found; the
        // id is stored even then.
        string? name = (gameLogic.playCustomizationOptions as WendrelCustomizationOptions)?.GetAvatarForIDorDefault(id)?.name;
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "User_icon", "Icon_Name", name ?? "");
    }

    public static void ShowHowToPlayFromSettings()
    {
        ShowHowToPlay(0);
        Report(AnalyticsServices.Flurry, "HowToPlayShownFromSettings");
    }

    public static void ShowHowToPlay(int startPage) => WendrelUIManager.gameInstance.ShowTutorialView(startPage);

    public static void ShowCustomizationFromSettings(
        KRTCustomizePickerController.CustomizationPage page, KRTCustomizePickerController.CustomizationType type) =>
        UI.ShowThemesPickerMenu(page, type);

    private void AttemptToSetDarkMode(bool enabled)
    {
        if (enabled)
            UI.AttemptToEnableDarkMode(Set, Cancel);
        else
            UI.AttemptToDisableDarkMode(Set, Cancel);

        void Set()
        {
            SetDarkModeOption(enabled);
            // The customization was saved before this setting changed, and dark mode needs both.
            SaveNow();
            KRTAnalyticsManager.instance.LogEventWithTypedParameters(
                AnalyticsServices.FlurryAndTD, "SettingSelected",
                new Dictionary<string, object?> { ["SettingSelection"] = "DarkMode", ["SettingSelectionValue"] = enabled });
        }

        // Stores the opposite of the request: a cancelled switch to true writes false and
        // refreshes the menu.
        void Cancel() => SetDarkModeOption(!enabled);
    }

    private void ShowAnimationCollection()
    {
        UI.settingsMenu?.RemoveBadgeFromEntry("WINNING_ANIMATION_COLLECTION");
        if (gameSettings.skipWinningCardAnimations)
            WendrelUIManager.gameInstance.ShowDisableSkipWinningAnimationsPrompt();
        else
            UI.ShowAnimationCollectionMenu();
    }

    private void SetSpecialEventsEnabled(bool enabled)
    {
        gameSettings.specialEventsEnabled = enabled;
        gameLogic.UpdateSpecialEventToolbar();
        KRTSpecialEventsManager.instance.RefreshNotifications();
    }

    private void SetShowScore(bool show)
    {
        gameSettings.showScoreText = show;
        UI.inGameHeader?.SetScoreVisibility(show);
    }

    private void SetShowTimeAndMoves(bool show)
    {
        gameSettings.showTimeMovesText = show;
        UI.inGameHeader?.SetMovesVisibility(show);
        UI.inGameHeader?.SetTimeVisibility(show);
    }

    private void SetGoalNotificationsEnabled(bool enabled)
    {
        // With goals off, the value is not passed on; the menu is refreshed and the player is told
        // that goals are locked.
        if (KRTGoalsManager.IsGoalsEnabled)
        {
            KRTGoalsManager.instance.SetGoalNotificationsEnabled(enabled);
            return;
        }
        UpdateSettingsMenu();
        WendrelUIManager.gameInstance.ShowGoalsLockedMessagePopup();
    }

    private static void Report(AnalyticsServices services, string name) => KRTAnalyticsManager.instance.LogEvent(services, name);
}
