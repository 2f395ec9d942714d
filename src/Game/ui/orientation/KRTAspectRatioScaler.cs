namespace KRT.UI;

/// <summary>Scales an element as a whole to the largest size that fits its parent.</summary>
public class KRTAspectRatioScaler : Component
{
    private Vector2 _size, _room;

    public float aspectRatio => _size.Y > 0 ? _size.X / _size.Y : -1;

    protected override void OnEnable() => ForceRecalculate();

    protected override void OnLateFrame()
    {
        if (Object.Parent?.Transform is RectTransform parent && parent.Size != _room)
            Fit(parent.Size);
    }

    /// <summary>Measures the element again and scales it at once.</summary>
    public void ForceRecalculate()
    {
        _size = Vector2.Max(Vector2.Abs(Rect.Size), Vector2.One);
        if (Object.Parent?.Transform is RectTransform parent)
            Fit(parent.Size);
    }

    private void Fit(Vector2 room)
    {
        _room = room;
        Vector2 scales = room / _size;
        float scale = Math.Min(scales.X, scales.Y);
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
