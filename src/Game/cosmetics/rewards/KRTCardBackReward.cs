/*
 * Ties a reward key to one card back in the customization options, which is looked up by
 * cardBackId at each use and not held here. SetRewardStatus switches that card back on or off,
 * while the message box announces it and hands Preview to its second button. The unlocked state
 * itself is kept by KRTVisualCustomizationUnlockableRewards, which calls both methods.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>An unlockable card back. All of them are listed in "content/looks/rewards.json".</summary>
public class KRTCardBackReward : KRTVisualCustomizationReward
{
    /// <summary>The card back's id in the customization options.</summary>
    public int cardBackId { get; set; }

    /// <summary>The name of an image in "content/Images/Message Box Images".</summary>
    public string messageBoxImageName { get; set; } = "img_messagebox_new_card_back";

    public LocString titleString { get; set; } = new(LocKey.KRT.CARD_BACK_REWARD_TITLE);

    public LocString mainTextString { get; set; } = new(LocKey.KRT.CARD_BACK_REWARD_BODY);

    public override void SetRewardStatus(bool unlocked)
    {
        // Without loaded options, or with an id they don't contain, this does nothing and logs
        // nothing. Preview is the place that reports an unknown id.
        if (KRTGameLogic.instance.playCustomizationOptions?.GetCardBackForId(cardBackId) is { } cardBack)
            cardBack.IsActive = unlocked;
    }

    /// <summary>Announces the reward in a message box with a preview button.</summary>
    public void ShowCardBackRewardMessagebox()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(titleString.Get())
            .SetImage($"Message Box Images/{messageBoxImageName}")
            .SetMainText(mainTextString.Get())
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.PREVIEW), Preview, KRTMessageBoxController.ButtonColor.Blue));
    }

    private void Preview()
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        if (logic.playCustomizationOptions is not { } catalogue)
            return;
        // The lookup happens when the button is pressed. The card back is shown together with the
        // player's current background and card face.
        if (catalogue.GetCardBackForId(cardBackId) is { } cardBack)
        {
            KRTUIManager.instance.ShowCustomizePreviewer(
                KRTCustomizePreviewController.PreviewType.CardBack, logic.CurrentBackground, logic.CurrentCardFace, cardBack);
        }
        else
        {
            KRTLogger.LogErrorFormat(
                "Unable to find Card Back with ID: {0}.  Did you forget to update the VisualCustomizationOptions asset?", cardBackId);
        }
    }
}
