namespace KRT.UI;

/// <summary>Edges to keep free, as fractions of the window, for trying screens out.</summary>
public sealed class KRTDebugSafeAreaInsets
{
    public bool enabled;

    // Left, bottom, right, top.
    public Vector4 portrait;
    public Vector4 landscape;

    /// <summary>In pixels.</summary>
    public Rect GetCurrSafeAreaRect()
    {
        var window = new Vector2(Window.Width, Window.Height);
        Vector4 insets = !enabled ? default
            : KRTUIManager.currentLayout.orientation == KRTLayout.LayoutOrientations.Portrait ? portrait : landscape;
        return Rect.Between(new Vector2(insets.X, insets.Y) * window, (Vector2.One - new Vector2(insets.Z, insets.W)) * window);
    }
}
