namespace KRT.UI;

/// <summary>A view that dims what is behind it.</summary>
public interface KRTIDimmableView : KRTIPresentableUIView
{
    KRTBackgroundDimmer? dimmer { get; }

    bool onlyDimTablet => false;

    bool clickingDimmerDismissesView => false;

    void ViewDismissedByClickingDimmer() { }
}
