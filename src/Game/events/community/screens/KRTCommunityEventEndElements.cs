/*
 * Presents the selected variant's rewards when an event has ended, with one set of texts for the
 * first view and another for later ones. Init takes everything from the active event, and the
 * customize button closes the popup and opens a preview of the variant's rewards.
 */
using KRT.Localization;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of the end popup.</summary>
public class KRTCommunityEventEndElements : KRTCommunityEventElementsBase
{
    /// <summary>
    /// While this is null, the body text gets an empty name and the customize button opens no
    /// preview.
    /// </summary>
    private KRTCommunityEventVariant? chosen;

    public Label titleText = null!;
    public Label bodyText = null!;
    public Label rankingText = null!;
    public KRTCommunityEventTextureLoader resources = null!;
    public KRTTextButton customizeButton = null!;

    public override KRTCommunityEventPopupType popupType => KRTCommunityEventPopupType.End;

    public override void Init()
    {
        base.Init();
        customizeButton.Clicked.Set(HandleCustomizeButtonClicked);
        // Both buttons are connected before this test, so the popup can still be closed when no
        // event is active; the labels then keep the template's texts.
        if (ActiveEvent is not { } active)
            return;
        chosen = active.GetSelectedVariant();
        resources.Load(active.GetPreviewDefinitionsForSelectedVariants(false));
        SetTextForState(!active.hasShownEventEndPopup);
        rankingText.Text = KRTLocalization.Get(
            LocKey.KRT.COMMUNITY_EVENTS_END_POPUP_BODY_HELPER, active.GetHelperRankingTopPlayersNumberText(getMaximum: true));
    }

    public override void Unload() => resources.Unload();

    private void SetTextForState(bool isFirstView)
    {
        titleText.Text = KRTLocalization.Get(
            isFirstView ? LocKey.KRT.COMMUNITY_EVENTS_END_POPUP_TITLE : LocKey.KRT.COMMUNITY_EVENTS_AFTER_POPUP_TITLE);
        bodyText.Text = KRTLocalization.Get(
            isFirstView ? LocKey.KRT.COMMUNITY_EVENTS_END_POPUP_BODY_UNLOCKED : LocKey.KRT.COMMUNITY_EVENTS_AFTER_POPUP_BODY,
            chosen?.displayName ?? "");
        customizeButton.label.Text = KRTLocalization.Get(
            isFirstView ? LocKey.KRT.COMMUNITY_EVENTS_END_POPUP_BUTTON : LocKey.KRT.COMMUNITY_EVENTS_AFTER_POPUP_BUTTON);
    }

    private void HandleCustomizeButtonClicked()
    {
        KRTCommunityEventManager.PlayAudio(KRTCommunityEventAudioType.EndPopupCustomize);
        // The close is requested before the preview opens. Unload releases the pictures but leaves
        // the chosen variant set, so the next call can still use it.
        WillClosePopup();
        PreviewEntireUnlockedTheme();
    }

    private void PreviewEntireUnlockedTheme()
    {
        if (chosen is null)
            return;
        // Includes the rewards of tiers with several rewards, which have no picture in this popup,
        // and leaves out designs that are not active.
        KRTCommunityEventManager.PreviewRewards(
            [.. chosen.GetAllDefinitionsForRewards().Where(static reward => reward.resource.IsActive)], onSet: null, onCancel: null);
    }
}
