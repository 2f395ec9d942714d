namespace Felt;

public class Button : Control, IClick
{
    /// <summary>Fires on a click. The signal can be replaced as a whole.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>Fires <see cref="Clicked"/> if the button is usable.</summary>
    public void Click()
    {
        if (IsUsable)
            Clicked.Fire();
    }

    public virtual void OnClick(PointerEvent e) => Click();
}
