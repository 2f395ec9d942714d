namespace KRT.UI;

/// <summary>Shows a scroll bar while its list moves, and fades it soon after.</summary>
public class KRTFadingScrollbar : Component
{
    private float _alpha, timeUntilHide;
    private bool _isShowing;

    public ScrollView targetScrollingArea = null!;
    public Image targetImage = null!;
    public Color colorVisible = Color.White;

    /// <summary>Whether it shows for a moment when the list appears.</summary>
    public bool showOnEnable;

    /// <summary>Seconds that it stays after the last movement.</summary>
    public float hideWaitDuration = 0.5f;

    // Alpha per second.
    public float fadeInSpeed = 3;
    public float fadeOutSpeed = 1;

    protected override void OnEnable()
    {
        _alpha = 0;
        _isShowing = false;
        targetImage.Color = colorVisible.WithAlpha(0);
        targetScrollingArea.Changed.Add(Show);
        if (showOnEnable)
            Show();
    }

    protected override void OnDisable() => targetScrollingArea.Changed.Remove(Show);

    protected override void OnFrame(float delta)
    {
        if (timeUntilHide > 0 && (timeUntilHide -= delta) <= 0)
            _isShowing = false;
        float alpha = Math.Clamp(_alpha + delta * (_isShowing ? fadeInSpeed : -fadeOutSpeed), 0, 1);
        if (alpha == _alpha)
            return;
        _alpha = alpha;
        targetImage.Color = colorVisible.WithAlpha(alpha);
    }

    private void Show()
    {
        _isShowing = true;
        timeUntilHide = hideWaitDuration;
    }
}
