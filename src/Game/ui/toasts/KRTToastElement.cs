namespace KRT.UI;

/// <summary>One layout of a toast.</summary>
public class KRTToastElement : Component, KRTIMultiLayoutElement
{
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;

    /// <summary>Covers the toast and carries its height above the lower edge.</summary>
    public Button clickableArea = null!;

    public Label toastLabel = null!;
    public KRTHotSwapImage toastIcon = null!;
    public float portraitYPosition;
    public float landscapeYPosition;

    public virtual KRTLayout layoutType { get; set; } = new();
}
