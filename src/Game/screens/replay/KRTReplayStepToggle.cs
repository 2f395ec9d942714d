namespace KRT.UI;

/// <summary>Reports every press, also while it is on: pausing again plays a single move.</summary>
public class KRTReplayStepToggle : KRTToggle
{
    public override void OnClick(PointerEvent e)
    {
        if (On && IsUsable)
            onToggleValueChanged?.Invoke(this, true);
        else
            base.OnClick(e);
    }
}
