/*
 * Keeps a toggle's icon and colored graphics in step with two flags, on and interactable. The
 * methods here that change a flag or an icon end in UpdateColorTargets, which paints from the
 * current state and not from the change, so an extra call does no harm.
 */
namespace KRT.UI;

/// <summary>A toggle that swaps its icon and recolors its graphics by state.</summary>
public class KRTToggle : Toggle
{
    public delegate void OnKRTToggleValueChanged(KRTToggle argToggle, bool argIsOn);

    /// <summary>A single listener, called for changes by the user and by code.</summary>
    public OnKRTToggleValueChanged? onToggleValueChanged;

    public Image? targetIcon;
    public Sprite? iconOff;
    public Sprite? iconOn;
    public Label label = null!;
    public KRTToggleColorTarget[] colorTargets = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        Changed.Add(isOn =>
        {
            // The listener runs before the repaint, so state that it changes is already included
            // in the colors set below.
            onToggleValueChanged?.Invoke(this, isOn);
            UpdateColorTargets();
        });
        // No change has been reported yet, so the starting state is painted here.
        UpdateColorTargets();
    }

    public void SetIsOn(bool argIsOn)
    {
        On = argIsOn;
        UpdateColorTargets();
    }

    public void SetInteractable(bool argIsInteractable)
    {
        Interactable = argIsInteractable;
        UpdateColorTargets();
    }

    public void InitializeDynamicToggle(string argText, Sprite? argIconOn, Sprite? argIconOff)
    {
        label.Text = argText;
        iconOn = argIconOn;
        iconOff = argIconOff;
        UpdateColorTargets();
    }

    public virtual void UpdateColorTargets()
    {
        // The icon needs the image and both sprites; if one is missing, the image keeps the sprite
        // it has.
        if (targetIcon is not null && iconOn is not null && iconOff is not null)
            targetIcon.Sprite = On ? iconOn : iconOff;
        foreach (KRTToggleColorTarget target in colorTargets)
            target.SetColorForState(argIsInteractable: Interactable, argIsOn: On);
    }
}
