namespace KRT.UI;

/// <summary>Shows a scrollbar while its list scrolls or the pointer is on it, and fades it out soon after.</summary>
public class KRTFadingScrollbar : Component
{
    private float _alpha, timeUntilHide;

    public ScrollView targetScrollingArea = null!;
    public Image targetImage = null!;

    /// <summary>Tints the image, whose own color follows the theme.</summary>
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
        _alpha = timeUntilHide = 0;
        targetImage.Tint = colorVisible.WithAlpha(0);
        targetScrollingArea.Changed.Add(Show);
        if (showOnEnable)
            Show();
    }

    protected override void OnDisable() => targetScrollingArea.Changed.Remove(Show);

    protected override void OnFrame(float delta)
    {
        timeUntilHide = Math.Max(0, timeUntilHide - delta);
        if (targetImage.Object.Get<ScrollBar>() is { IsInUse: true })
            Show();
        float alpha = Math.Clamp(_alpha + delta * (timeUntilHide > 0 ? fadeInSpeed : -fadeOutSpeed), 0, 1);
        if (alpha == _alpha)
            return;
        _alpha = alpha;
        targetImage.Tint = colorVisible.WithAlpha(alpha);
    }

    private void Show() => timeUntilHide = hideWaitDuration;
}
