namespace KRT.UI;

/// <summary>The horizontal fill of a progress bar, which sizes itself within its parent.</summary>
public class KRTHorizontalFill : Component
{
    public enum KRTHorizontalFillDirection { LeftToRight, RightToLeft }

    private RectTransform? _bar;
    private float _barWidth;
    private bool needsUpdate = true;

    public KRTHorizontalFillDirection fillDirection;
    public float fillAmount;

    /// <summary>The width of an empty bar's fill.</summary>
    public float minimumWidth;

    public bool displayIfZero;

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 padding;

    /// <summary>Defaults to the image on the same object.</summary>
    [Unbound("Found when first needed.")]
    public Image? image;

    /// <summary>From 0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set
        {
            if (fillAmount == value)
                return;
            fillAmount = Math.Clamp(value, 0, 1);
            UpdateFillImage();
        }
    }

    /// <summary>Applies the material's color to the fill, and its texture if it has one.</summary>
    public void ApplyMaterialToBar(Material argMaterial)
    {
        image ??= Object.Get<Image>();
        if (image is null)
            return;
        image.Color = argMaterial.Color;
        if (argMaterial.Texture is { } texture)
            image.Sprite = texture;
    }

    protected override void OnEnable() => needsUpdate = true;

    protected override void OnParentChanged()
    {
        _bar = null;
        needsUpdate = true;
    }

    protected override void OnLateFrame()
    {
        if (needsUpdate || Bar is { } bar && bar.Width != _barWidth)
            UpdateFillImage();
    }

    private RectTransform? Bar => _bar ??= Object.Parent?.Transform as RectTransform;

    private void UpdateFillImage()
    {
        if (Bar is not { } bar)
            return;
        needsUpdate = false;
        _barWidth = bar.Width;
        image ??= Object.Get<Image>();
        if (image is not null)
            image.Enabled = displayIfZero || _barWidth * fillAmount != padding.X + padding.Z;
        float side = fillDirection == KRTHorizontalFillDirection.LeftToRight ? 0 : 1;
        Rect.Pivot = new Vector2(side, 0);
        Rect.AnchorMin = new Vector2(side, 0);
        Rect.AnchorMax = new Vector2(side, 1);
        Rect.SizeDelta = new Vector2(float.Lerp(minimumWidth, _barWidth, fillAmount), -padding.Y - padding.W);
        Rect.AnchoredPosition = new Vector2(padding.X, padding.Y);
    }
}
