namespace KRT.UI;

/// <summary>A picture under the hand: a drag moves it, the wheel scales it.</summary>
public class KRTCustomImageView : Image, IPress, IDrag, IWheel
{
    private const float SCALE_PER_NOTCH = 0.1f;

    private Action<float>? onScale;
    private Action<Vector2>? onPan;
    private Action? onDown;

    public void SetCallbacks(Action<float>? argOnScale, Action<Vector2>? argOnPan, Action? argOnDown) =>
        (onScale, onPan, onDown) = (argOnScale, argOnPan, argOnDown);

    public virtual void OnPress(PointerEvent e) => onDown?.Invoke();

    public virtual void OnRelease(PointerEvent e) { }

    public virtual void OnDragStart(PointerEvent e) => OnDrag(e);

    public virtual void OnDrag(PointerEvent e) => onPan?.Invoke(e.Moved / new Vector2(Window.Width, Window.Height));

    public virtual void OnDragEnd(PointerEvent e) { }

    public virtual void OnWheel(PointerEvent e) => onScale?.Invoke(e.Moved.Y * SCALE_PER_NOTCH);
}
