namespace KRT.UI;

/// <summary>A text button that also reports a long press.</summary>
public class KRTLongPressTextButton : KRTTextButton
{
    private readonly KRTLongPress _press;

    /// <summary>Fires once a press has lasted <see cref="longPressTime"/>.</summary>
    public Signal onLongPress = new();

    public float longPressTime = 0.75f;

    /// <summary>Seconds for which taps are ignored after a long press.</summary>
    public float longPressTimeout = 0.1f;

    public KRTLongPressTextButton() => _press = new KRTLongPress(() => onLongPress.Fire());

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        if (IsUsable)
            _press.Begin(longPressTime, longPressTimeout);
    }

    public override void OnRelease(PointerEvent e)
    {
        base.OnRelease(e);
        CancelTimer();
    }

    public override void OnExit(PointerEvent e)
    {
        base.OnExit(e);
        if (e.Moved != default)
            CancelTimer();
    }

    public override void OnClick(PointerEvent e)
    {
        if (!_press.timedOut)
            base.OnClick(e);
    }

    public void LongPress() => _press.LongPress(longPressTimeout);

    public void CancelTimer() => _press.CancelTimer();

    protected override void OnDisable() => CancelTimer();
}
