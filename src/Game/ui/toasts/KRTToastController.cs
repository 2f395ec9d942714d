namespace KRT.UI;

/// <summary>A toast: a brief banner over the table that does not interrupt play. It is never on the view stack.</summary>
public class KRTToastController : KRTMultiLayoutUI<KRTToastElement>, KRTIPresentableUIView
{
    public virtual void ConfigToast(KRTToastConfig argConfig) => ForEachLayout(e => e.ConfigToast(argConfig));

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        currentlyDisplayedElement.UpdateToastYPosition();
    }

    public virtual void ViewWillBeShown() { }

    public virtual void ViewWasShown() { }

    public virtual void ViewWillBeDismissed() { }

    public virtual void ViewWasDismissed() { }

    public virtual bool HandleBackButtonPressed() => true;

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.presentationParams;

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.presentationTarget;
}
