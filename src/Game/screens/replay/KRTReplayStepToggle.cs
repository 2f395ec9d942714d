using KRT.Localization;

namespace KRT.UI;

/// <summary>Reports every press, also while it is on: pausing again plays a single move. Its name changes with what it does.</summary>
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
        Changed.Add(isOn => label?.Object.Get<LocalizeText>()?.SetOverrideId(isOn ? nameOn : nameOff));
    }
}
