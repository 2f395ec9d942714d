using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The menu that sets the share of new deals that are winning deals (winnable, to the player). The caller supplies the setting's getter and
/// setter.
/// </summary>
public class KRTWinningDealsSettingMenuController
    : KRTMultiLayoutUI<KRTWinningDealsSettingMenuElements>, KRTIDimmableView, KRTIFullScreenCover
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

    /// <summary>Sets the callback that runs when the menu begins to close.</summary>
    public void SetOnDoneButtonPressed(Action? argAction) => onDoneButtonPressed = argAction;

    public virtual void ViewWillBeShown() => ShowSettingValue();

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        // The slider has moved only in the layout shown so far.
        ShowSettingValue();
        base.HandleScreenSizeChanged(argNewLayout);
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }

    public virtual void ViewDismissedByClickingDimmer() => OnDoneButtonPressed();

    private void ShowSettingValue()
    {
        if (winningDealsSettingGetter is not { } getter)
            return;
        // Read the value once: setting a layout's slider calls the setter.
        float value = getter();
        ForEachLayout(e => e.SetSettingValue(value));
    }

    private void OnDoneButtonPressed()
    {
        bool dismissed = KRTUIManager.instance.DismissView(
            this, argOnViewTweenComplete: static () => KRTGameManagerBase.instance.OnBlockingViewDismissed());
        if (dismissed)
            onDoneButtonPressed?.Invoke();
    }
}
