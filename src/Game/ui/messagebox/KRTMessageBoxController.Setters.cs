namespace KRT.UI;

// A question to the player, put together by chained calls.
public partial class KRTMessageBoxController : KRTIPresentableUIView
{
    private Action? _button1, _button2, _dismissed;
    private bool _hasButton2;

    public bool IsChecked { get; protected set; }

    public virtual KRTMessageBoxController SetTitle(string text) => this;

    public virtual KRTMessageBoxController SetMainText(string text) => this;

    public virtual KRTMessageBoxController SetImage(string name) => this;

    public virtual KRTMessageBoxController SetCheckBox(string label, bool isChecked)
    {
        IsChecked = isChecked;
        return this;
    }

    public virtual KRTMessageBoxController SetButton1(string label, Action? action, ButtonColor color)
    {
        _button1 = action;
        return this;
    }

    public virtual KRTMessageBoxController SetButton2(string label, Action? action, ButtonColor color)
    {
        _button2 = action;
        _hasButton2 = true;
        return this;
    }

    public virtual KRTMessageBoxController SetButton2Active(bool active)
    {
        _hasButton2 = active;
        return this;
    }

    public virtual KRTMessageBoxController SetCancelable(bool cancelable) => this;

    public virtual KRTMessageBoxController SetCancelAction(Action action) => this;

    public virtual KRTMessageBoxController SetOnDismissedAction(Action action)
    {
        _dismissed = action;
        return this;
    }

    /// <summary>Closes the box by its last button, which is the one that leads on.</summary>
    public void Answer()
    {
        _dismissed?.Invoke();
        (_hasButton2 ? _button2 : _button1)?.Invoke();
    }
}
