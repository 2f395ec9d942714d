namespace KRT.UI;

/// <summary>A view with a darkened background.</summary>
public interface KRTIDimmableView : KRTIPresentableUIView
{
    KRTBackgroundDimmer? dimmer { get; }

    bool onlyDimTablet => false;

    bool clickingDimmerDismissesView => false;

    void ViewDismissedByClickingDimmer() { }
}
