/*
 * Builds message boxes through a chain of setters and shows them over the game. CreateMessageBox
 * makes an empty box, the setters fill it, and ShowMessageBox hands it to ShowView and pauses the
 * gameplay timer; the overload with a popup name also reports the popup to analytics. The system
 * setting prompts take another path: they call ShowView directly, so they do not pause the timer
 * here. CreateMessageBox and the one-argument ShowMessageBox are virtual, so an override also
 * affects the ready-made popups built on them.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// Message boxes, including those that every game on the framework needs.
public abstract partial class KRTUIManager
{
    protected const string WARNING_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Warning_";
    protected const string CRY_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Cry_";

    /// <summary>Creates an empty message box without showing it.</summary>
    public virtual KRTMessageBoxController CreateMessageBox() =>
        InstantiateMultiLayoutUI<KRTMessageBoxController>(Content.Load<Template>("screens/message-box")!);

    /// <summary>Shows a message box and pauses the gameplay timer.</summary>
    public virtual void ShowMessageBox(KRTMessageBoxController box)
    {
        ShowView(box);
        gameManager.PauseGameplayTimer();
    }

    /// <summary>
    /// Goes through the virtual overload, so an override of that one applies here too, and the
    /// event is fired only after it has returned.
    /// </summary>
    public void ShowMessageBox(KRTMessageBoxController box, string argAnalyticsPopupName)
    {
        ShowMessageBox(box);
        KRTAnalyticsManager.instance.FirePopupShownEvent(argAnalyticsPopupName);
    }

    public void DismissMessageBox(KRTMessageBoxController box) => DismissView(box);

    public virtual void ShowWinningAnimationCollectionNewFeaturePrompt()
    {
        // The same name goes to both buttons and to the popup-shown event, so a change here keeps
        // the three in step.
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
            // The menu has to be shown first: the badge is added through settingsMenu, and the
            // call does nothing while that is not live.
            AddBadgeToSettingsEntry("WINNING_ANIMATION_COLLECTION");
        }
    }

    /// <summary>Offers a preview of a new card face.</summary>
    public void ShowNewCardFacePopup(KRTCardFaceDefinition argFace, bool argFourColored = false)
    {
        string title = gameManager.GetAppTitle();
        // This popup logs its own events under KRTAnalyticsKeys, hence the overload without a
        // popup name; passing a name would report the showing twice.
        ShowMessageBox(CreateMessageBox()
            .SetCancelable(false)
            .SetImage(GetNewCardFacePopUpImageName(argFourColored))
            .SetTitle(KRTLocalization.Get(LocKey.KRT.NEW_CARD_FACE_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.NEW_CARD_FACE_PROMPT_DESCRIPTION, title))
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.CLOSE), static () => Log(KRTAnalyticsKeys.NEW_CARD_FRONT_CANCEL),
                KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.PREVIEW), Preview, KRTMessageBoxController.ButtonColor.Blue));
        Log(KRTAnalyticsKeys.NEW_CARD_FRONT_SHOWN);

        void Preview()
        {
            // Only the face differs from the look in use, since the background and card back are
            // the current ones. The apply event is logged from the previewer's callback, so
            // pressing the button counts only as a preview.
            ShowCustomizePreviewer(
                KRTCustomizePreviewController.PreviewType.CardFace,
                KRTGameLogic.instance.CurrentBackground, argFace, KRTGameLogic.instance.CurrentCardBack,
                static () => Log(KRTAnalyticsKeys.NEW_CARD_FRONT_APPLY));
            Log(KRTAnalyticsKeys.NEW_CARD_FRONT_PREVIEW);
        }

        static void Log(string name) => KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name);
    }

    /// <summary>
    /// The suffix is added for a four-coloured face only, so an override has to return a name for
    /// both cases.
    /// </summary>
    public virtual string GetNewCardFacePopUpImageName(bool argFourColored) =>
        "Message Box Images/img_KRT_ui_v5_img_messagebox_new_card_face_split_ibm_zuvo_serif" + (argFourColored ? "_4-color" : "");

    /// <summary>Called when the system denies access to the player's photos.</summary>
    public void OnImagePickerPermissionsFailed() =>
        ShowSystemSettingPrompt(LocKey.KRT.IMAGE_PICKER_PERMISSION_DESCRIPTION, KRTUtil.OpenAppSettingsPage);

    /// <summary>Asks the player to turn off the system setting that ends the game while the image picker is open.</summary>
    public void ShowDisableDontKeepActivitiesPrompt() =>
        ShowSystemSettingPrompt(LocKey.KRT.TURN_OFF_DONT_KEEP_ACTIVITIES, KRTUtil.OpenAndroidDeveloperOptionsScreen);

    public void ShowGenericNetworkErrorMessageBox(Action? argOnDismiss) => ShowMessageBox(CreateMessageBox()
        .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Wifi_")
        .SetMainText(KRTLocalization.Get(LocKey.KRT.GDPR_ERROR_BODY))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), argOnDismiss, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    // These do nothing: no feature needs a network.

    public void ShowNetworkNotAvailableMessageBox(Action? argOnDismiss) { }

    /// <summary>
    /// Neither callback runs here, so an override has to invoke one if a deal is to follow.
    /// </summary>
    public virtual void ShowDailyChallengeNetworkNotAvailableMessageBox(Action onNoDeal, Action onRandomDeal) { }

    /// <summary>The size of a cross-promotion image in a message box, in pixels.</summary>
    public Vector2 GetCrossPromoGetXImagePixelSize()
    {
        // The box is made only to read its image size for the device's layout and is not passed to
        // ShowView. That size is in UI units, so it is converted to screen space.
        KRTMessageBoxController box = CreateMessageBox();
        box.Object.Destroy();
        return UIToScreenSpace(box.GetMainImageSizeForLayout(supportedLayouts.device));
    }

    /// <summary>
    /// The app title is used twice, as the title of the box and as the argument formatted into the
    /// text. Only the second button has a callback, which opens the setting.
    /// </summary>
    private void ShowSystemSettingPrompt(LocKey.KRT text, Action openSetting)
    {
        string title = gameManager.GetAppTitle();
        ShowView(CreateMessageBox()
            .SetImage(WARNING_IMAGE)
            .SetTitle(title)
            .SetMainText(KRTLocalization.Get(text, title))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.MAYBE_LATER), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.OPEN), openSetting, KRTMessageBoxController.ButtonColor.Blue));
    }
}
