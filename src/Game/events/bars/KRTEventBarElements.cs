using KRT.Animations;
using TweenEasing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.UI;

/// <summary>
/// One layout of an event bar. A message can slide out of the button, stay for a while and slide back; a tap on either ends it.
/// </summary>
public abstract class KRTEventBarElements : KRTMultiLayoutElementBase
{
    private const float MESSAGE_IDLE_DURATION = 7, MESSAGE_MAXIMIZE_DURATION = 0.6f, MESSAGE_MINIMIZE_DURATION = 0.6f;
    private const TweenEasing MAXIMIZE_EASING = TweenEasing.IOSEaseOut, MINIMIZE_EASING = TweenEasing.IOSEaseIn;

    private static readonly Vector2 MESSAGE_SLIDE_RIGHT_ANCHOR = new(0, 0.5f), MESSAGE_SLIDE_LEFT_ANCHOR = new(1, 0.5f);

    private KRTTweenerBase? maximizeTweener, minimizeTweener;

    public RectTransform buttonPositionLeft = null!;
    public RectTransform buttonPositionRight = null!;

    /// <summary>The rect whose height is reported as the bar's height.</summary>
    public RectTransform heightReference = null!;

    /// <summary>The gap to the toolbar below.</summary>
    public float offsetFromTopOfToolbar = 20;

    public RectTransform buttonMessageContainer = null!;
    public Label buttonMessageText = null!;

    /// <summary>The mask that widens to reveal the message.</summary>
    public RectTransform messageMaskContainer = null!;

    public KRTLongPressButton messageButton = null!;

    public RectTransform currentButtonParent { get; private set; } = null!;

    /// <summary>Whether the message animation is requested or running.</summary>
    public bool animating { get; protected set; }

    public bool isButtonShown => Button.Object.ActiveInTree;

    protected abstract RectTransform ButtonContainer { get; }

    protected abstract KRTLongPressButton Button { get; }

    protected bool shouldContinueAnimating => animating && !KRTUIManager.instance.WillAnyViewBeShowing();

    public virtual void Init()
    {
        messageMaskContainer.Object.Active = false;
        UpdateButtonPosition(KRTUIManager.isPortrait);
    }

    /// <summary>Moves the button to the left or right position, whichever is out of the player's way.</summary>
    public void UpdateButtonPosition(bool portrait)
    {
        currentButtonParent = IsButtonOnLeft(portrait) ? buttonPositionLeft : buttonPositionRight;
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

    /// <summary>Adds the same tap listener to the button and to the message.</summary>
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

    protected abstract bool IsButtonOnLeft(bool portrait);

    /// <summary>Slides the message out of the button to one side, and back after a pause.</summary>
    /// <param name="onChange">Called with the visible fraction of the message, from 0 to 1.</param>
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
