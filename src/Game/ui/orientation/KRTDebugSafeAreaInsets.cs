/*
 * Computes the safe area in pixels from insets kept separately for portrait and landscape, or
 * returns the whole window while disabled.
 */
namespace KRT.UI;

/// <summary>Debug insets for the safe area, as fractions of the window.</summary>
public sealed class KRTDebugSafeAreaInsets
{
    public bool enabled;

    public float portraitLeft, portraitTop, portraitRight, portraitBottom;
    public float landscapeLeft, landscapeTop, landscapeRight, landscapeBottom;

    /// <summary>In pixels.</summary>
    public Rect GetCurrSafeAreaRect()
    {
        var window = new Vector2(Window.Width, Window.Height);
        if (!enabled)
            return Rect.Between(Vector2.Zero, window);
        (float left, float top, float right, float bottom) = KRTUIManager.currentLayout.orientation == KRTLayout.LayoutOrientations.Portrait
            ? (portraitLeft, portraitTop, portraitRight, portraitBottom)
            : (landscapeLeft, landscapeTop, landscapeRight, landscapeBottom);
        // Right and top are measured from the far edges: a portraitTop of 0.1 in a window 2000
        // pixels high puts the top at 1800.
        return Rect.Between(new Vector2(left, bottom) * window, new Vector2(1 - right, 1 - top) * window);
    }
}
