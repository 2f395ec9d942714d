/*
 * Builds and shows the message boxes for locked goals, disabled animation skipping, a new card
 * face, new features and multiplayer. Each Show method chains setters on a box from
 * CreateMessageBox and hands it to ShowMessageBox, with its texts looked up through
 * KRTLocalization. Two prompts also carry a popup name, which their SetButton overloads report to
 * analytics on a click before running the button's own action. The multiplayer box leads on to
 * TryMultiplayerMatch, which clears the results and requests a match.
 */
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// Klondike's own message boxes.
public partial class WendrelUIManager
{
    /// <summary>
    /// OnGoalsButtonPressed shows this in place of the goals UI while goals are disabled. The
    /// unlock level is passed as an argument to the body text, so the number shown follows
    /// GOALS_UNLOCK_LEVEL_FOR_USER.
    /// </summary>
    public void ShowGoalsLockedMessagePopup() => ShowMessageBox(CreateMessageBox()
        .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Feature_Progression")
        .SetTitle(KRTLocalization.Get(LocKey.Game.GOALS_UNLOCK_POPUP_TITLE))
        .SetMainText(KRTLocalization.Get(LocKey.Game.GOALS_UNLOCK_POPUP_BODY, WendrelProgressionManager.GOALS_UNLOCK_LEVEL_FOR_USER))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    public void ShowDisableSkipWinningAnimationsPrompt()
    {
        // One constant serves both the button and ShowMessageBox, so the two cannot drift apart.
        // OK has a null action: its click is counted and nothing else runs.
        const string popup = "DisableSkipWinningAnimationsPrompt";
        ShowMessageBox(CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_DISABLED_POPUP_BODY))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), popup, "OK", null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false), popup);
    }

    public void ShowLargeRankCardFaceNewFeaturePrompt()
    {
        const string popup = "LargeRankCardFaceNewFeaturePrompt";
        // Both buttons are counted under the same popup name. "Close" has no further action, while
        // "Settings" reports its click first and then opens the card face choice on the basic
        // customization page.
        ShowMessageBox(CreateMessageBox()
            .SetImage("Message Box Images/img_messagebox_new_card_front_zuvo_horizontal_2-color_large")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.NEW_FEATURE_ADDED))
            .SetMainText(KRTLocalization.Get(LocKey.Game.LARGE_RANK_CARD_FACE_FEATURE_POPUP_BODY))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), popup, "Close", null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.SETTINGS), popup, "Settings", static () => GameManager.ShowCustomizationFromSettings(
                    KRTCustomizePickerController.CustomizationPage.BasicCustomization,
                    KRTCustomizePickerController.CustomizationType.CardFace),
                KRTMessageBoxController.ButtonColor.Blue), popup);
    }

    public void ShowNewFeaturesPopup() => ShowMessageBox(CreateMessageBox()
        .SetImage("Message Box Images/img_KRT_ui_v5_img_messagebox_goals")
        .SetTitle(KRTLocalization.Get(LocKey.Game.NEW_FEATURES_PROMPT_TITLE))
        .SetMainText(KRTLocalization.Get(LocKey.Game.NEW_FEATURES_PROMPT_BODY))
        .SetButton1(KRTLocalization.Get(LocKey.Game.NEW_FEATURES_POPUP_DISMISS_BUTTON), null, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    public void ShowMultiplayerFeaturePopup() => ShowMessageBox(CreateMessageBox()
        .SetImage("Message Box Images/KRT_ui_v5_img_messagebox_multiplayer")
        .SetTitle(KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FEATURE_POPUP_TITLE))
        .SetMainText(KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FEATURE_POPUP_BODY))
        .SetButton1(KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FEATURE_POPUP_NO_BUTTON), null, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2(
            KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FEATURE_POPUP_YES_BUTTON), TryMultiplayerMatch,
            KRTMessageBoxController.ButtonColor.Green));

    private void TryMultiplayerMatch()
    {
        DismissResultsUI();
        // Recorded before the request, so that whatever reads the entry point during it finds
        // TryNow and not the value left by an earlier deal.
        gameLogic.lastKnownDealEntryPoint = GameLogic.DealEntryPoint.TryNow;
        gameLogic.RequestMultiplayerMatch();
    }
}
