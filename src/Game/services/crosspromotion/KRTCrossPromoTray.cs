/*
 * Slides a panel between two positions and reports its opening and its buttons' impressions. The
 * state is held in opened, which flips when a slide ends, and in _slide, which is set while one
 * runs. ToggleCrossPromoTray starts each change and TweenFinished completes it, also when the
 * duration is zero. Subclasses hook in at OnTrayWillOpen, before the slide, and then at the
 * impressions, OnTrayOpen and OnTrayClose. Init must run first, since it brings the tray to its
 * closed state.
 */
using KRT.Animations;
using KRT.Common;

namespace KRT.CrossPromotion;

/// <summary>
/// A tray of cross-promotion buttons that slides open and closed. Toggling it in mid-slide reverses it from its current position.
/// </summary>
public class KRTCrossPromoTray : Component
{
    private const float TOGGLE_SECONDS = 0.25f;

    private KRTAnchoredPositionTweener? _slide;
    private Action? forceAllCrossPromoTraysClosed;
    /// <summary>
    /// Starts as true so that the toggle in Init closes the tray. During a slide it still holds the
    /// state from before the slide.
    /// </summary>
    private bool opened = true, startedTouchInTray;

    public KRTCrossPromoButton[] crossPromoButtons = [];

    /// <summary>Relative to the anchor, which is the bottom edge of the window.</summary>
    public Vector2 closedPosition, openedPosition;

    public bool fadeInAndOut;

    [Unbound("Only for a tray that fades in and out.")]
    public CanvasGroup? canvasGroup;

    /// <summary>The content shown while the tray is open. A tap outside it closes the tray.</summary>
    public RectTransform trayContentContainer = null!;

    public bool trayIsForResultsScreen { get; protected set; }

    public bool tweening => _slide is not null;

    /// <param name="closeAll">A callback that closes every tray, called on a tap outside this one.</param>
    public virtual void Init(Action? closeAll)
    {
        forceAllCrossPromoTraysClosed = closeAll;
        ToggleCrossPromoTray(0);
        SetupCrossPromoButtons();
    }

    public void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!opened || tweening)
            return;
        Pointer pointer = Input.Pointer;
        if (pointer.Phase == PointerPhase.Began)
            startedTouchInTray = IsScreenPointOnTray(pointer.Position);
        if (pointer.Phase != PointerPhase.Ended)
            return;
        // A touch closes the trays just when it both began and ended outside, so a drag that
        // starts in the tray and leaves it does no harm.
        if (!startedTouchInTray && !IsScreenPointOnTray(pointer.Position))
            forceAllCrossPromoTraysClosed?.Invoke();
        startedTouchInTray = false;
    }

    /// <summary>
    /// True during a slide in either direction, so also while the tray is closing.
    /// </summary>
    public bool IsTrayOpen() => opened || tweening;

    public bool IsScreenPointOnTray(Vector2 point) => IsTrayOpen() && trayContentContainer.Contains(point);

    public RectTransform GetBlockingUIRectTransform() => trayContentContainer;

    public Vector2 GetTrayImageIconSize() => crossPromoButtons.Length > 0 ? KRTCrossPromoButton.GetCrossPromoImageSize() : default;

    public bool IsCrossPromoTrayReady() => Array.Exists(crossPromoButtons, static button => button.IsCrossPromoButtonReady());

    public void SetupCrossPromoButtons() => Array.ForEach(crossPromoButtons, static button => button.Init());

    public void ForceCrossPromoTrayClosed()
    {
        if (IsTrayOpen())
            ToggleCrossPromoTray(TOGGLE_SECONDS);
    }

    public void ToggleCrossPromoTray(float seconds)
    {
        // An owner may have deactivated the object while the tray was closed.
        Object.Active = true;
        if (!IsTrayOpen())
        {
            // TweenFinished switched the content off at the last close, so it is switched on
            // before the subclass prepares it.
            trayContentContainer.Object.Active = true;
            OnTrayWillOpen();
        }
        if (_slide is { } running)
        {
            // The old slide is dropped without its completion, and opened takes the state that
            // slide was heading for. If an opening is interrupted, opened goes from false to true,
            // the target becomes closedPosition, and the end of the new slide makes it false
            // again.
            running.EndTween(argTweenValueToEnd: false, argCallOnComplete: false);
            opened = !opened;
        }
        Vector2 target = opened ? closedPosition : openedPosition;
        _slide = new KRTAnchoredPositionTweener(
            Rect.AnchoredPosition, target, Rect, seconds, 0, KRTTweenerBase.TweenEasing.QuadOut, TweenFinished);
        // The flag still holds the old state here, so an open tray fades to 0 and a closed one to
        // 1.
        if (fadeInAndOut && canvasGroup is { } group)
            new KRTCanvasGroupAlphaTweener(group.Alpha, opened ? 0 : 1, group, seconds, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut).Start();
        if (seconds > 0)
            _slide.Start();
        else
            Snap(target);
    }

    public void TriggerImpressionsForTrayButtons() => Array.ForEach(crossPromoButtons, static button => button.ImpressionAction());

    protected virtual void TriggerImpressionsOnVisibleButtons() => TriggerImpressionsForTrayButtons();

    protected virtual void OnTrayWillOpen() { }

    protected virtual void OnTrayOpen() { }

    protected virtual void OnTrayClose() { }

    protected void MoveOpenedPosition(Vector2 position)
    {
        openedPosition = position;
        // An open tray moves at once; a closed one uses the new position at its next opening.
        if (IsTrayOpen())
            Rect.AnchoredPosition = position;
    }

    private void Snap(Vector2 target)
    {
        Rect.AnchoredPosition = target;
        TweenFinished();
    }

    private void TweenFinished()
    {
        // Cleared first, so that the hooks below see a tray that is no longer sliding.
        _slide = null;
        opened = !opened;
        if (!opened)
        {
            trayContentContainer.Object.Active = false;
            OnTrayClose();
            return;
        }
        // An opening inside an inactive parent is not seen, so it reports no impression and skips
        // OnTrayOpen.
        if (!Object.ActiveInTree)
            return;
        if (trayIsForResultsScreen)
            KRTCrossPromoManager.instance?.ResultsTrayOpenImpression();
        else
            KRTCrossPromoManager.instance?.TrayOpenImpression();
        TriggerImpressionsOnVisibleButtons();
        OnTrayOpen();
    }
}
