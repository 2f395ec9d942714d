using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// What Klondike has to say.
public partial class WendrelUIManager
{
    private const int GOALS_UNLOCK_LEVEL = 9;

    public void ShowGoalsLockedMessagePopup() => ShowMessageBox(CreateMessageBox()
        .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Feature_Progression")
        .SetTitle(KRTLocalization.Get(LocKey.Game.GOALS_UNLOCK_POPUP_TITLE))
        .SetMainText(KRTLocalization.Get(LocKey.Game.GOALS_UNLOCK_POPUP_BODY, GOALS_UNLOCK_LEVEL))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    public void ShowDisableSkipWinningAnimationsPrompt()
    {
        const string popup = "DisableSkipWinningAnimationsPrompt";
        ShowMessageBox(CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_DISABLED_POPUP_BODY))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), popup, "OK", null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false), popup);
    }

    public virtual void ShowLargeRankCardFaceNewFeaturePrompt() { }

    public virtual void ShowNewCardFacePopup(KRTCardFaceDefinition face) { }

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
            KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FEATURE_POPUP_YES_BUTTON), TryRace, KRTMessageBoxController.ButtonColor.Green));

    private void TryRace()
    {
        DismissResultsUI();
        if (gameLogic is not { } logic)
            return;
        logic.lastKnownDealEntryPoint = GameLogic.DealEntryPoint.TryNow;
        logic.RequestMultiplayerMatch();
    }
}
