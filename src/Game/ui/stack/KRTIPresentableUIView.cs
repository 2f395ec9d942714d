namespace KRT.UI;

/// <summary>A view on the stack. It hears of each step of its coming and going.</summary>
public interface KRTIPresentableUIView : KRTIUIView
{
    /// <summary>It is active and its background darkens; the way in starts next.</summary>
    void ViewWillBeShown() { }

    void ViewWasShown() { }

    void ViewWillBeDismissed() { }

    /// <summary>It is off the screen. Views that are used once destroy themselves here.</summary>
    void ViewWasDismissed() { }

    /// <summary>Says whether the view has dealt with the back key.</summary>
    bool HandleBackButtonPressed();

    /// <summary>How it comes and goes; null for at once.</summary>
    KRTPresentationParams? GetPresentationParams();

    /// <summary>What moves; null for the view itself.</summary>
    Transform? GetPresentationTarget();
}
