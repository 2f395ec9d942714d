namespace KRT.UI;

/// <summary>A multi-layout view, which has one variant per layout.</summary>
public interface KRTIMultiLayoutUI : KRTIUIView
{
    /// <summary>Creates the variants and shows the one that matches. Call it once.</summary>
    void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts);

    void HandleScreenSizeChanged(KRTLayout argNewLayout);

    /// <summary>Whether the margins around a view that is constrained to the safe area must be dimmed to black.</summary>
    bool ShouldDoSpecialFullscreenDim();
}
