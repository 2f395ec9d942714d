using KRT.Animations;
using TweenEasing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.UI;

/// <summary>
/// One layout of an event's button on the table. A message can slide out of the button, stay for a while and slide back; any click
/// ends it.
/// </summary>
public abstract class KRTEventBarElements : KRTMultiLayoutElementBase
{
    private const float MESSAGE_IDLE_DURATION = 7, MESSAGE_MAXIMIZE_DURATION = 0.6f, MESSAGE_MINIMIZE_DURATION = 0.6f;
    private const TweenEasing MAXIMIZE_EASING = TweenEasing.IOSEaseOut, MINIMIZE_EASING = TweenEasing.IOSEaseIn;

    private static readonly Vector2 MESSAGE_SLIDE_RIGHT_ANCHOR = new(0, 0.5f), MESSAGE_SLIDE_LEFT_ANCHOR = new(1, 0.5f);

    private KRTTweenerBase? maximizeTweener, minimizeTweener;

    public RectTransform buttonPositionLeft = null!;
    public RectTransform buttonPositionRight = null!;

    /// <summary>Counts as the bar's height.</summary>
    public RectTransform heightReference = null!;

    /// <summary>The gap to the toolbar below.</summary>
    public float offsetFromTopOfToolbar = 20;

    public RectTransform buttonMessageContainer = null!;
    public Label buttonMessageText = null!;

    /// <summary>Grows to uncover the message.</summary>
    public RectTransform messageMaskContainer = null!;

    public KRTLongPressButton messageButton = null!;

    public RectTransform currentButtonParent { get; private set; } = null!;

    /// <summary>Whether a message is to be shown.</summary>
    public bool animating { get; protected set; }

    protected abstract RectTransform ButtonContainer { get; }

    protected abstract KRTLongPressButton Button { get; }

    protected bool shouldContinueAnimating => animating && !KRTUIManager.instance.WillAnyViewBeShowing();

    public virtual void Init()
    {
        messageMaskContainer.Object.Active = false;
        UpdateButtonPosition(KRTUIManager.isPortrait);
    }

    /// <summary>Puts the button where it does not stand in the player's way.</summary>
    public void UpdateButtonPosition(bool portrait)
    {
        currentButtonParent = StandsLeft(portrait) ? buttonPositionLeft : buttonPositionRight;
        ButtonContainer.Object.SetParent(currentButtonParent.Object, keepWorld: false);
        ButtonContainer.AnchoredPosition = default;
        CleanUpAnimations();
    }

    public void SetButtonsInteraction(bool allow)
    {
        Button.Interactable = messageButton.Interactable = allow;
        Button.Object.Active = allow;
    }

    public void UpdateButtonMessageText(string text) => buttonMessageText.Text = text;

    public void SetPlayfieldSlideMessageAnimating(bool animate) => animating = animate;

    public bool BlocksScreenPoint(Vector2 point) => currentButtonParent.Contains(point);

    public float GetHeight() => heightReference.Height * heightReference.LocalScale.Y;

    public virtual void CleanUpAnimations()
    {
        animating = false;
        CancelMaximizeTweener();
        CancelMinimizeTweener();
        messageMaskContainer.Object.Active = false;
    }

    public void CancelMaximizeTweener() => maximizeTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    public void CancelMinimizeTweener() => minimizeTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    public static void SetObjectTransformActive(RectTransform? target, bool active)
    {
        if (target is not null)
            target.Object.Active = active;
    }

    /// <summary>A click on the message does what a click on the button does.</summary>
    protected void ListenToButtons(Action onClicked)
    {
        foreach (KRTLongPressButton button in (ReadOnlySpan<KRTLongPressButton>)[Button, messageButton])
        {
            button.Clicked.Add(() =>
            {
                onClicked();
                CleanUpAnimations();
            });
        }
    }

    protected abstract bool StandsLeft(bool portrait);

    /// <summary>Lets the message grow out of the button to one side.</summary>
    /// <param name="onChange">Hears from 0 to 1 how much of it is to be seen.</param>
    protected void Slide(bool toRight, float width, float offset = 0, Action<float>? onChange = null)
    {
        RectTransform mask = messageMaskContainer, message = buttonMessageContainer;
        mask.Object.Active = true;
        mask.Pivot = toRight ? MESSAGE_SLIDE_RIGHT_ANCHOR : MESSAGE_SLIDE_LEFT_ANCHOR;
        mask.AnchoredPosition = mask.AnchoredPosition with { X = offset };
        message.AnchorMin = message.AnchorMax = toRight ? MESSAGE_SLIDE_LEFT_ANCHOR : MESSAGE_SLIDE_RIGHT_ANCHOR;
        message.SizeDelta = message.SizeDelta with { X = width };
        message.AnchoredPosition = message.AnchoredPosition with { X = toRight ? 0 : width };
        minimizeTweener = new KRTGenericTweener(
            factor => Uncover(1 - factor), MESSAGE_MINIMIZE_DURATION, MESSAGE_IDLE_DURATION, MINIMIZE_EASING, CleanUpAnimations);
        maximizeTweener = new KRTGenericTweener(
            Uncover, MESSAGE_MAXIMIZE_DURATION, argEasingStyle: MAXIMIZE_EASING, argOnComplete: minimizeTweener.Start);
        maximizeTweener.Start();

        void Uncover(float part)
        {
            mask.SizeDelta = mask.SizeDelta with { X = width * part };
            onChange?.Invoke(part);
        }
    }
}
