using KRT.Common;

namespace KRT.UI;

/// <summary>Sets how many new deals are known to be winnable. Where the value lives is the opener's matter.</summary>
public class KRTWinningDealsSettingMenuController : KRTMultiLayoutUI<KRTWinningDealsSettingMenuElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Func<float>? winningDealsSettingGetter;
    private Action<float>? winningDealsSettingSetter;
    private Action? onDoneButtonPressed;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => true;

    public virtual bool clickingDimmerDismissesView => KRTUIManager.instance.isTablet;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.SetOnSliderValueChanged(value => winningDealsSettingSetter?.Invoke(value));
            e.SetOnDoneButtonPressed(OnDoneButtonPressed);
        });
    }

    public void SetWinningDealsSettingAccessors(Func<float> argGetter, Action<float> argSetter)
    {
        winningDealsSettingGetter = argGetter;
        winningDealsSettingSetter = argSetter;
    }

    /// <summary>Runs when the menu begins to close.</summary>
    public void SetOnDoneButtonPressed(Action? argAction) => onDoneButtonPressed = argAction;

    public virtual void ViewWillBeShown()
    {
        if (winningDealsSettingGetter is not { } getter)
            return;
        // Read once: a variant that is set tells the setter.
        float value = getter();
        ForEachLayout(e => e.SetSettingValue(value));
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }

    public virtual void ViewDismissedByClickingDimmer() => OnDoneButtonPressed();

    private void OnDoneButtonPressed()
    {
        if (KRTUIManager.instance.DismissView(this, argOnViewTweenComplete: static () => KRTGameManagerBase.instance?.OnBlockingViewDismissed()))
            onDoneButtonPressed?.Invoke();
    }
}
