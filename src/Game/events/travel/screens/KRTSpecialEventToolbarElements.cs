using KRT.Animations;
using KRT.Common;
using KRT.SpecialEvents;
using PlayStyle = KRT.Animations.KRTTweenerBase.PlayStyle;

namespace KRT.UI;

/// <summary>One layout of the special event's playfield button.</summary>
public class KRTSpecialEventToolbarElements : KRTEventBarElements
{
    private const float TEXT_SLIDE_OFFSET_WIDTH = 400, MARKER_SIGN_Y_POS_OFFSET = 25, MARKER_JUMP_DURATION = 0.15f,
        MARKER_DURATION_BETWEEN_JUMPS = 2.2f;

    private const int MARKER_JUMP_COUNT = 3;
    private const KRTTweenerBase.TweenEasing MARKER_EASING = KRTTweenerBase.TweenEasing.IOSEaseOut;

    private readonly KRTTweenSequenceController markerSequenceController = new();
    private bool hasSouvenir;

    public RectTransform specialEventPlayfieldButtonContainer = null!;
    public KRTLongPressButton specialEventsPlayfieldButton = null!;

    /// <summary>The marker that jumps while the message is shown.</summary>
    public RectTransform messageMarkerRect = null!;

    public Image playfieldButtonMarker = null!;
    public Image playfieldButtonCheck = null!;
    public Image godRays = null!;

    protected override RectTransform ButtonContainer => specialEventPlayfieldButtonContainer;

    protected override KRTLongPressButton Button => specialEventsPlayfieldButton;

    public override void Init()
    {
        SetupSpecialEventPlayfieldButton();
        base.Init();
    }

    public void SetupSpecialEventPlayfieldButton() => ListenToButtons(OnButtonClicked);

    /// <summary>
    /// Shows a map marker or, once the event is completed, a check mark, with a badge while the souvenir popup is still due.
    /// </summary>
    public void UpdatePlayfieldButtonAppearance(KRTSpecialEventData? data)
    {
        if (data is null)
            return;
        bool isComplete = data.IsEventCompleted();
        playfieldButtonCheck.Enabled = isComplete;
        playfieldButtonMarker.Enabled = !isComplete;
        if (!isComplete || data.GetSouvenirPopupShown() || hasSouvenir)
            return;
        hasSouvenir = true;
        KRTBadge.Attach(specialEventsPlayfieldButton);
    }

    public void DoSlideAnimation(bool growsToRight)
    {
        if (!shouldContinueAnimating)
        {
            CleanUpAnimations();
            return;
        }
        godRays.Object.Active = true;
        Layout.Update();
        // In portrait the button is on the opposite side.
        bool toRight = growsToRight == KRTUIManager.isPortrait;
        float width = buttonMessageText.Ink.Width + TEXT_SLIDE_OFFSET_WIDTH;
        Slide(toRight, width, onChange: part => godRays.Color = Color.White.WithAlpha(part));
        Vector2 place = messageMarkerRect.AnchoredPosition;
        for (int i = 0; i < MARKER_JUMP_COUNT; i++)
        {
            markerSequenceController.AddTweener(new KRTAnchoredPositionTweener(
                place, place + new Vector2(0, MARKER_SIGN_Y_POS_OFFSET), messageMarkerRect, MARKER_JUMP_DURATION,
                i * (MARKER_DURATION_BETWEEN_JUMPS + MARKER_JUMP_DURATION), MARKER_EASING,
                () => messageMarkerRect.AnchoredPosition = place, PlayStyle.PingPongOnce));
        }
        markerSequenceController.onSequenceCompleted = (_, _) => messageMarkerRect.AnchoredPosition = place;
        markerSequenceController.StartSequence();
    }

    public override void CleanUpAnimations()
    {
        base.CleanUpAnimations();
        CancelMarkerJumpSequence();
        godRays.Object.Active = false;
    }

    public void CancelMarkerJumpSequence() => markerSequenceController.CancelSequence();

    /// <summary>All of the marker's tweens belong to its jump sequence.</summary>
    public void CancelMarkerTweener() => CancelMarkerJumpSequence();

    private void OnButtonClicked()
    {
        if (KRTSpecialEventsManager.instance is not { } events)
            return;
        events.HandlePlayfieldButtonClicked();
        if (!hasSouvenir)
            return;
        hasSouvenir = false;
        if (events.activeEvent is { } active)
            events.AttemptToShowSouvenirPopup(active);
        KRTBadge.Remove(specialEventsPlayfieldButton);
    }

    // In landscape the button is on the stock's side, near the player's hand. In portrait it is on the other side, out of the hand's way to
    // the stock.
    protected override bool IsButtonOnLeft(bool portrait) => portrait == KRTGameManagerBase.instance.IsRightHandMode();
}
