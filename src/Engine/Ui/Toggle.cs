namespace Felt;

/// <summary>A toggle is on or off. It belongs to the nearest <see cref="ToggleGroup"/> among its ancestors.</summary>
public class Toggle : Control, IClick
{
    private bool _on;
    private Graphic? _mark;

    /// <summary>Setting it fires <see cref="Changed"/> when the value differs.</summary>
    public bool On { get => _on; set => Set(on: value, fire: true); }

    /// <summary>Shown while the toggle is on.</summary>
    public Graphic? Mark
    {
        get => _mark;
        set
        {
            _mark = value;
            ShowMark();
        }
    }

    public Signal<bool> Changed { get; } = new();

    public void SetSilently(bool on) => Set(on, fire: false);

    public virtual void OnClick(PointerEvent e)
    {
        if (IsUsable)
            On = !On;
    }

    private void Set(bool on, bool fire)
    {
        if (_on == on || !IsAlive)
            return;
        ToggleGroup? group = Object?.Above<ToggleGroup>();
        if (!on && group is not null && group.IsOnlyOne(this))
            return;
        _on = on;
        ShowMark();
        if (on)
            group?.TurnOffOthers(this, fire);
        if (fire)
            Changed.Fire(on);
    }

    private void ShowMark()
    {
        if (_mark.Live() is { } mark)
            mark.Object.Active = _on;
    }
}
