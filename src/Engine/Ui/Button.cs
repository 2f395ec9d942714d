namespace Felt;

public class Button : Control, IClick
{
    /// <summary>The whole signal can be exchanged.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>Does what a click does; nothing when the button is inert.</summary>
    public void Click()
    {
        if (IsUsable)
            Clicked.Fire();
    }

    public virtual void OnClick(PointerEvent e) => Click();
}
