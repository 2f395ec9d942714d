/*
 * Fills the title and the preview sprites from the active event in Init and leads the player to
 * the hub through its button, while Unload releases the sprites.
 */
using KRT.Localization;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of the time to play popup.</summary>
public class KRTCommunityEventTimeToPlayElements : KRTCommunityEventElementsBase
{
    public Label titleText = null!;

    public KRTTextButton hubButton = null!;

    public KRTCommunityEventTextureLoader resources = null!;

    public override KRTCommunityEventPopupType popupType => KRTCommunityEventPopupType.TimeToPlay;

    public override void Init()
    {
        base.Init();
        // Set before the event check, so the button responds without an active event too.
        hubButton.Clicked.Set(HandleHubButtonClicked);
        if (ActiveEvent is not { } active)
            return;
        resources.Load(active.GetPreviewDefinitionsForSelectedVariants(false));
        titleText.Text = KRTLocalization.Get(LocKey.KRT.COMMUNITY_EVENTS_TIME_TO_PLAY_POPUP_TITLE, active.GetSelectedVariantName());
    }

    public override void Unload() => resources.Unload();

    private void HandleHubButtonClicked()
    {
        // Without a manager the click only closes the popup.
        Manager?.GetAnalytics().DidClickPopupButton(popupType, isActionButton: true);
        WillClosePopup();
        Manager?.ShowHub();
    }
}
