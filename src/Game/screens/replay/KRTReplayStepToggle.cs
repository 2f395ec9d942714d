using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// A toggle that reports every press, even while it is on: pressing pause again plays a single move. Its label changes with its state.
/// </summary>
public class KRTReplayStepToggle : KRTToggle
{
    public LocString nameOn = null!;
    public LocString nameOff = null!;

    public override void OnClick(PointerEvent e)
    {
        if (On && IsUsable)
            onToggleValueChanged?.Invoke(this, argIsOn: true);
        else
            base.OnClick(e);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Changed.Add(isOn => label.Object.Get<LocalizeText>()?.SetOverrideId(isOn ? nameOn : nameOff));
    }
}
