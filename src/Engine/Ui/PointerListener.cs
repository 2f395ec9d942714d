using System.Numerics;

namespace Felt;

/// <summary>
/// A pointer listener exposes the pointer events of its object as signals. It takes only the kinds of events that have listeners; the
/// others pass on to the ancestors.
/// </summary>
public sealed class PointerListener : Component, IPress, IClick, IHover, IDrag, IWheel, IHandPointer
{
    /// <summary>For an area that acts as a button, unlike a backdrop that only catches clicks.</summary>
    public bool ShowsHand { get; set; }

    public Signal<PointerEvent> Pressed { get; } = new();

    public Signal<PointerEvent> Released { get; } = new();

    public Signal<PointerEvent> Clicked { get; } = new();

    public Signal<PointerEvent> Entered { get; } = new();

    public Signal<PointerEvent> Exited { get; } = new();

    public Signal<PointerEvent> DragStarted { get; } = new();

    public Signal<PointerEvent> Dragged { get; } = new();

    public Signal<PointerEvent> DragEnded { get; } = new();

    public Signal<PointerEvent> Wheeled { get; } = new();

    internal bool Takes<T>()
    {
        if (typeof(T) == typeof(IPress))
            return Pressed.Count + Released.Count > 0;
        if (typeof(T) == typeof(IClick))
            return Clicked.Count > 0;
        if (typeof(T) == typeof(IHover))
            return Entered.Count + Exited.Count > 0;
        if (typeof(T) == typeof(IDrag))
            return DragStarted.Count + Dragged.Count + DragEnded.Count > 0;
        if (typeof(T) == typeof(IHandPointer))
            return ShowsHand;
        return Wheeled.Count > 0;
    }

    bool IHandPointer.ShowsHandAt(Vector2 position) => ShowsHand;

    void IPress.OnPress(PointerEvent e) => Pressed.Fire(e);

    void IPress.OnRelease(PointerEvent e) => Released.Fire(e);

    void IClick.OnClick(PointerEvent e) => Clicked.Fire(e);

    void IHover.OnEnter(PointerEvent e) => Entered.Fire(e);

    void IHover.OnExit(PointerEvent e) => Exited.Fire(e);

    void IDrag.OnBeginDrag(PointerEvent e) => DragStarted.Fire(e);

    void IDrag.OnDrag(PointerEvent e) => Dragged.Fire(e);

    void IDrag.OnEndDrag(PointerEvent e) => DragEnded.Fire(e);

    void IWheel.OnWheel(PointerEvent e) => Wheeled.Fire(e);
}
