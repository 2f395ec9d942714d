namespace KRT.UI;

/// <summary>The filled part of a bar: it sizes itself inside its parent.</summary>
public class KRTHorizontalFill : Component
{
    public enum KRTHorizontalFillDirection { LeftToRight, RightToLeft }

    public KRTHorizontalFillDirection fillDirection;
    public float fillAmount;

    /// <summary>The width of an empty bar's fill.</summary>
    public float minimumWidth;

    public bool displayIfZero;

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 padding;

    public Image? image;
}
