using KRT.Common;

namespace KRT.UI;

/// <summary>The custom photo in the repositioner: a drag pans it, and the wheel or a pinch scales it.</summary>
public class KRTCustomImageView : Image, IPress, IDrag, IWheel
{
    private const float SCALE_PER_NOTCH = 0.1f, SCALE_PER_INCH = 0.25f;

    private Action<float>? onScale;
    private Action<Vector2>? onPan;
    private Action? onDown;
    private float spread;

    /// <summary>Drags are reported as fractions of this size, which is in the parent's units.</summary>
    public Vector2 workingArea { get; set; } = Vector2.One;

    public void SetCallbacks(Action<float>? argOnScale, Action<Vector2>? argOnPan, Action? argOnDown) =>
        (onScale, onPan, onDown) = (argOnScale, argOnPan, argOnDown);

    public virtual void OnPress(PointerEvent e) => onDown?.Invoke();

    public virtual void OnRelease(PointerEvent e) { }

    public virtual void OnBeginDrag(PointerEvent e) => OnDrag(e);

    public virtual void OnDrag(PointerEvent e)
    {
        if (Input.Touches.Length < 2)
            onPan?.Invoke(e.Moved / (workingArea * Object.Parent!.Transform.WorldScale.X));
    }

    public virtual void OnEndDrag(PointerEvent e) { }

    public virtual void OnWheel(PointerEvent e) => onScale?.Invoke(e.Moved.Y * SCALE_PER_NOTCH);

    protected override void OnFrame(float delta)
    {
        float before = spread;
        spread = Input.Touches.Length < 2 ? 0 : Vector2.Distance(Input.Touches[0].Position, Input.Touches[1].Position);
        if (before > 0 && spread > 0)
            onScale?.Invoke((spread - before) / KRTUtil.GetScreenDPI() * SCALE_PER_INCH);
    }
}
