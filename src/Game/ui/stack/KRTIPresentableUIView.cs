namespace KRT.UI;

/// <summary>A view that can be on the view stack. It gets a callback before and after being shown or dismissed.</summary>
public interface KRTIPresentableUIView : KRTIUIView
{
    /// <summary>Called when the view is active and its dimmer has started, just before the show tween.</summary>
    void ViewWillBeShown() { }

    void ViewWasShown() { }

    void ViewWillBeDismissed() { }

    /// <summary>Called when the view is off screen. Single-use views destroy themselves here.</summary>
    void ViewWasDismissed() { }

    /// <summary>Returns whether the view consumed the back key.</summary>
    bool HandleBackButtonPressed();

    /// <summary>The show and dismiss animations; null for no animation.</summary>
    KRTPresentationParams? GetPresentationParams();

    /// <summary>The transform that those animations move; null for the view itself.</summary>
    Transform? GetPresentationTarget();
}
