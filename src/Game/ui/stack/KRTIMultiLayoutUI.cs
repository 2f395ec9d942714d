namespace KRT.UI;

/// <summary>A view with a variant for each kind of screen.</summary>
public interface KRTIMultiLayoutUI : KRTIUIView
{
    /// <summary>Makes the variants and shows the one that matches. Runs once.</summary>
    void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts);

    void HandleScreenSizeChanged(KRTLayout argNewLayout);

    /// <summary>Whether the margins around a view that keeps to the safe area must turn black.</summary>
    bool ShouldDoSpecialFullscreenDim();
}
