using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>The base class of the user data rights views. Only their buttons dismiss them, and they are destroyed afterwards.</summary>
public abstract class KRTUserDataRightsView<T> : KRTMultiLayoutUI<T>, KRTIDimmableView where T : KRTMultiLayoutElementBase
{
    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    /// <summary>The back key is ignored.</summary>
    public virtual bool HandleBackButtonPressed() => true;

    public virtual void ViewWillBeShown() { }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual void Dismiss() => KRTUIManager.instance.DismissView(this);
}
