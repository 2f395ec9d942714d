namespace KRT.UI;

/// <summary>Tells when its area turns from wide to tall and back.</summary>
public class KRTOrientationChangeEvent : Component
{
    private bool? _isPortrait;

    public Signal changedToLandscape { get; } = new();

    public Signal changedToPortrait { get; } = new();

    public float viewWidth => Window.Width;

    public float viewHeight => Window.Height;

    /// <summary>What was told last; tall before anything was told.</summary>
    public KRTLayout.LayoutOrientations currentScreenOrientation =>
        _isPortrait == false ? KRTLayout.LayoutOrientations.Landscape : KRTLayout.LayoutOrientations.Portrait;

    protected override void OnRectChanged()
    {
        bool isPortrait = viewWidth < viewHeight;
        // A square window counts as wide, and says so at every change.
        if (_isPortrait == isPortrait && viewWidth != viewHeight)
            return;
        _isPortrait = isPortrait;
        (isPortrait ? changedToPortrait : changedToLandscape).Fire();
    }
}
