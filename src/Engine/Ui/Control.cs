using System.Numerics;

namespace Felt;

/// <summary>
/// A control that can be pressed. While it is enabled, it catches the pointer over its whole rectangle, also when it is not
/// <see cref="Interactable"/>. Its state tints the graphic on the same object and the <see cref="Tints"/>.
/// </summary>
public abstract class Control : Component, IPress, IHover, IHandPointer
{
    private static readonly Static<List<Control>> s_changing = new(static () => []);

    private bool _interactable = true;
    private StateColors? _colors;
    private Vector4 _states = Vector4.UnitX;
    private float _left;

    /// <summary>When false, the control ignores input and shows its disabled color. See also <see cref="CanvasGroup"/>.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;
            _interactable = value;
            StateChanged();
        }
    }

    public StateColors? Colors
    {
        get => _colors;
        set
        {
            _colors = value;
            Painter.Invalidate();
        }
    }

    public List<Tint> Tints { get; set; } = [];

    /// <summary>Whether the control is running and interactable, and no canvas group disables it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!_interactable || !IsRunning)
                return false;
            for (SceneObject? at = Object; at is not null; at = at.Parent)
            {
                if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
                    return false;
            }
            return true;
        }
    }

    public bool IsPressed { get; private set; }

    public bool IsHovered { get; private set; }

    /// <summary>How far the control's face and its descendants are currently moved down.</summary>
    internal float Lowered => _colors is null ? 0 : _colors.Sink * _states.Z;

    /// <summary>The alpha of the state's color, which also fades the control's descendants.</summary>
    internal float Fade => _colors?.Mix(_states).A ?? 1;

    public virtual bool ShowsHandAt(Vector2 position) => IsUsable;

    public virtual void OnPress(PointerEvent e)
    {
        if (!IsUsable)
            return;
        IsPressed = true;
        StateChanged();
    }

    public virtual void OnRelease(PointerEvent e)
    {
        if (!IsPressed)
            return;
        IsPressed = false;
        StateChanged();
    }

    public virtual void OnEnter(PointerEvent e)
    {
        IsHovered = true;
        StateChanged();
    }

    public virtual void OnExit(PointerEvent e)
    {
        IsHovered = false;
        StateChanged();
    }

    /// <summary>Applies the current state's colors to the graphics.</summary>
    internal void Paint()
    {
        if (_colors is not null && Object.Get<Graphic>() is { } own)
        {
            own.Tint = _colors.Mix(_states);
            own.Sink = Lowered;
        }
        foreach (Tint tint in Tints)
        {
            if (tint.Graphic.Live() is { } graphic)
                graphic.Tint = tint.Colors.Mix(_states);
        }
    }

    internal static void StepAll(float delta)
    {
        List<Control> changing = s_changing.Value!;
        for (int i = changing.Count - 1; i >= 0; i--)
        {
            if (changing[i].Step(delta))
                changing.RemoveAt(i);
        }
    }

    private Vector4 Goal => this switch
    {
        { Interactable: false } => Vector4.UnitW,
        { IsPressed: true } => Vector4.UnitZ,
        { IsHovered: true, IsUsable: true } => Vector4.UnitY,
        _ => Vector4.UnitX,
    };

    private void StateChanged()
    {
        if (_states == Goal)
            return;
        _left = IsAlive && Object is { ActiveInTree: true } ? _colors?.Fade ?? 0 : 0;
        if (_left <= 0)
            _states = Goal;
        else if (!s_changing.Value!.Contains(this))
            s_changing.Value.Add(this);
        Painter.Invalidate();
    }

    private bool Step(float delta)
    {
        _states = delta >= _left || !IsRunning ? Goal : Vector4.Lerp(_states, Goal, delta / _left);
        _left -= delta;
        Painter.Invalidate();
        return _states == Goal;
    }
}
