using System.Numerics;

namespace Felt;

/// <summary>
/// A pointer event. Positions are pixels from the window's lower left corner; Moved is the movement since the last event.
/// </summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Moved, Vector2 PressedAt, int Id);

/// <summary>Handles presses. The pressed object always gets the release, wherever the pointer is by then.</summary>
public interface IPress
{
    void OnPress(PointerEvent e);

    void OnRelease(PointerEvent e);
}

/// <summary>Handles clicks: a press and a release on the same object, without a drag between them. OnClick follows OnRelease.</summary>
public interface IClick
{
    void OnClick(PointerEvent e);
}

public interface IHover
{
    void OnEnter(PointerEvent e);

    void OnExit(PointerEvent e);
}

/// <summary>Turns the mouse pointer into a hand where a click does something.</summary>
public interface IHandPointer
{
    bool ShowsHandAt(Vector2 position);
}

/// <summary>Handles drags: presses that moved further than <see cref="Input.DragThreshold"/>.</summary>
public interface IDrag
{
    void OnBeginDrag(PointerEvent e);

    void OnDrag(PointerEvent e);

    void OnEndDrag(PointerEvent e);
}

public interface IWheel
{
    /// <summary>Moved counts notches here; up and right are positive.</summary>
    void OnWheel(PointerEvent e);
}
