namespace KRT.UI;

/// <summary>Fires when the orientation changes between landscape and portrait.</summary>
public class KRTOrientationChangeEvent : Component
{
    private bool? _isPortrait;

    public Signal changedToLandscape { get; } = new();

    public Signal changedToPortrait { get; } = new();

    public float viewWidth => Window.Width;

    public float viewHeight => Window.Height;

    /// <summary>The last orientation reported; portrait before the first report.</summary>
    public KRTLayout.LayoutOrientations currentScreenOrientation =>
        _isPortrait == false ? KRTLayout.LayoutOrientations.Landscape : KRTLayout.LayoutOrientations.Portrait;

    protected override void OnRectChanged()
    {
        bool isPortrait = viewWidth < viewHeight;
        // A square window counts as landscape and fires on every change.
        if (_isPortrait == isPortrait && viewWidth != viewHeight)
            return;
        _isPortrait = isPortrait;
        (isPortrait ? changedToPortrait : changedToLandscape).Fire();
    }
}
