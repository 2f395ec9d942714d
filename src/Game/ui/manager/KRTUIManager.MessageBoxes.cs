using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// Boxes, and those that every game of this kind needs.
public abstract partial class KRTUIManager
{
    protected const string WARNING_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Warning_";
    protected const string CRY_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Cry_";

    /// <summary>Makes an empty box; it is not shown yet.</summary>
    public virtual KRTMessageBoxController CreateMessageBox() =>
        InstantiateMultiLayoutUI<KRTMessageBoxController>(Content.Load<Template>("screens/message-box")!);

    /// <summary>Shows a box and stops the game's clock.</summary>
    public virtual void ShowMessageBox(KRTMessageBoxController box)
    {
        ShowView(box);
        gameManager?.PauseGameplayTimer();
    }

    public void ShowMessageBox(KRTMessageBoxController box, string argAnalyticsPopupName)
    {
        ShowMessageBox(box);
        KRTAnalyticsManager.instance?.FirePopupShownEvent(argAnalyticsPopupName);
    }

    public void DismissMessageBox(KRTMessageBoxController box) => DismissView(box);

    public virtual void ShowWinningAnimationCollectionNewFeaturePrompt()
    {
        const string popup = "WinningAnimationCollectionNewFeaturePrompt";
        ShowMessageBox(CreateMessageBox()
            .SetImage("Message Box Images/img_messagebox_icon_win_collection")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_POPUP_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_POPUP_BODY))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), popup, "Close", null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.SETTINGS), popup, "Settings", ShowSettings,
                KRTMessageBoxController.ButtonColor.Blue), popup);

        void ShowSettings()
        {
            ShowSettingsMenu();
            AddBadgeToSettingsEntry("WINNING_ANIMATION_COLLECTION");
        }
    }

    public void ShowGenericNetworkErrorMessageBox(Action? argOnDismiss) => ShowMessageBox(CreateMessageBox()
        .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Wifi_")
        .SetMainText(KRTLocalization.Get(LocKey.KRT.GDPR_ERROR_BODY))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), argOnDismiss, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    // Nothing here needs a network, so nobody is told that there is none.

    public void ShowNetworkNotAvailableMessageBox(Action? argOnDismiss) { }

    public virtual void ShowDailyChallengeNetworkUnavailableMessage(Action onNoDeal, Action onRandomDeal) { }
}
