using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>What the screens about the player's data have in common: they must be answered, and are used once.</summary>
public abstract class KRTUserDataRightsView<T> : KRTMultiLayoutUI<T>, KRTIDimmableView where T : KRTMultiLayoutElementBase
{
    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    /// <summary>The back key does not lead away.</summary>
    public virtual bool HandleBackButtonPressed() => true;

    public virtual void ViewWillBeShown() { }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual void Dismiss() => KRTUIManager.instance.DismissView(this);
}
