using System.Numerics;

namespace Felt;

/// <summary>
/// Hit-tests each pointer and dispatches presses, clicks, drags and the wheel. An event goes to the hit object or its nearest ancestor that
/// handles that kind of event.
/// </summary>
public static class Pointing
{
    private sealed class Track
    {
        public int Id;
        public Vector2 PressedAt, Last;
        public SceneObject? Pressed, Clicked, Dragged;
        public bool IsDown, IsDragging;
    }

    private sealed class State
    {
        public readonly List<Track> Tracks = [];
        public SceneObject? Hovered;
        public Vector2 HoveredAt;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>The topmost UI object that catches a pointer at this point, in pixels from the lower left.</summary>
    public static SceneObject? ObjectAt(Vector2 screenPoint)
    {
        Vector2 point = Window.ToWorld(screenPoint);
        List<Canvas> canvases = Canvas.All;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].At(point) is { } found)
                return found;
        }
        return null;
    }

    internal static void Step()
    {
        State state = s_state.Value!;
        Pointer mouse = Input.Mouse;
        Hover(state, mouse.Position);
        Follow(state, mouse);
        ReadOnlySpan<Pointer> touches = Input.Touches;
        for (int i = 0; i < touches.Length; i++)
            Follow(state, touches[i]);
        if (Input.Wheel != Vector2.Zero && ObjectAt(mouse.Position) is { } under)
        {
            var e = new PointerEvent(mouse.Position, Input.Wheel, mouse.Position, mouse.Id);
            Send<IWheel>(FindHandler<IWheel>(under), e, static (x, e) => x.OnWheel(e));
        }
        TextField.StepFocused();
        Control.StepAll(Time.Delta);
    }

    private static void Hover(State state, Vector2 position)
    {
        SceneObject? hit = Window.IsFocused || state.Tracks.Exists(static t => t.IsDown) ? ObjectAt(position) : null;
        Engine.Host.Window.ShowsHand = ShowsHand(state, hit, position);
        SceneObject? now = FindHandler<IHover>(hit);
        SceneObject? before = state.Hovered.Live();
        if (now == before)
        {
            state.HoveredAt = position;
            return;
        }
        var e = new PointerEvent(position, position - state.HoveredAt, position, 0);
        (state.Hovered, state.HoveredAt) = (now, position);
        Send<IHover>(before, e, static (x, e) => x.OnExit(e), isEnd: true);
        Send<IHover>(now, e, static (x, e) => x.OnEnter(e));
    }

    private static bool ShowsHand(State state, SceneObject? hit, Vector2 position)
    {
        // A press that began outside the UI passes over controls without using them.
        if (Input.Mouse.Phase == PointerPhase.Held && state.Tracks.Exists(static t => t is { Id: 0, Pressed: null, Clicked: null }))
            return false;
        // A slider that only shows progress does not take the click, so the area around it decides about the hand cursor.
        return AsksForHand(FindHandler<IHandPointer>(hit), position) || AsksForHand(FindHandler<IClick>(hit), position);
    }

    private static bool AsksForHand(SceneObject? handler, Vector2 position) =>
        handler?.Get<IHandPointer>() is { } target && target.ShowsHandAt(position);

    private static void Follow(State state, Pointer pointer)
    {
        Track? track = null;
        foreach (Track known in state.Tracks)
        {
            if (known.Id == pointer.Id)
                track = known;
        }
        switch (pointer.Phase)
        {
            case PointerPhase.Began:
                if (track is null)
                    state.Tracks.Add(track = new Track { Id = pointer.Id });
                Press(track, pointer.Position);
                break;
            case PointerPhase.Held when track is { IsDown: true }:
                Move(track, pointer.Position);
                break;
            case PointerPhase.Ended when track is { IsDown: true }:
                Move(track, pointer.Position);
                Release(track, pointer.Position);
                break;
        }
    }

    private static void Press(Track track, Vector2 position)
    {
        SceneObject? hit = ObjectAt(position);
        SceneObject? fastList = StopLists(hit);
        TextField.PressedOn(hit);
        (track.PressedAt, track.Last, track.IsDown, track.IsDragging) = (position, position, true, false);
        // What passes under the pointer was not meant. The press can still become a drag of the list.
        (track.Pressed, track.Clicked, track.Dragged) = fastList is not null
            ? (null, null, fastList)
            : (FindHandler<IPress>(hit), FindHandler<IClick>(hit), FindHandler<IDrag>(hit));
        Send<IPress>(track.Pressed, Event(track, position), static (x, e) => x.OnPress(e));
    }

    // Stops the scroll views around the pressed object. Returns the innermost one that was fast, or null.
    private static SceneObject? StopLists(SceneObject? pressed)
    {
        SceneObject? fast = null;
        for (SceneObject? at = pressed; at is not null; at = at.Parent)
        {
            if (at.Get<ScrollView>() is not { IsRunning: true } list)
                continue;
            if (list.IsFast)
                fast ??= at;
            list.Stop();
        }
        return fast;
    }

    private static void Move(Track track, Vector2 position)
    {
        if (position == track.Last)
            return;
        if (!track.IsDragging && track.Dragged.Live() is not null && Vector2.Distance(position, track.PressedAt) > Input.DragThreshold)
        {
            track.IsDragging = true;
            track.Clicked = null;
            // A dragged ancestor takes over the press, and the pressed button is released.
            if (track.Pressed != track.Dragged)
                EndPress(track, position);
            Send<IDrag>(track.Dragged, Event(track, position), static (x, e) => x.OnBeginDrag(e));
        }
        if (track.IsDragging)
            Send<IDrag>(track.Dragged, Event(track, position), static (x, e) => x.OnDrag(e));
        track.Last = position;
    }

    private static void Release(Track track, Vector2 position)
    {
        track.IsDown = false;
        EndPress(track, position);
        if (track.IsDragging)
            Send<IDrag>(track.Dragged, Event(track, position), static (x, e) => x.OnEndDrag(e), isEnd: true);
        // A press that ended only because the window lost the focus is not a click.
        else if (Window.IsFocused && track.Clicked.Live() is { } clicked && FindHandler<IClick>(ObjectAt(position)) == clicked)
            Send<IClick>(clicked, Event(track, position), static (x, e) => x.OnClick(e));
        (track.Pressed, track.Clicked, track.Dragged, track.IsDragging) = (null, null, null, false);
    }

    private static void EndPress(Track track, Vector2 position)
    {
        SceneObject? pressed = track.Pressed;
        track.Pressed = null;
        Send<IPress>(pressed, Event(track, position), static (x, e) => x.OnRelease(e), isEnd: true);
    }

    private static PointerEvent Event(Track track, Vector2 position) => new(position, position - track.Last, track.PressedAt, track.Id);

    private static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (SceneObject? at = from; at is not null; at = at.Parent)
        {
            foreach (Component component in at.Components)
            {
                if (Takes<T>(component))
                    return at;
            }
        }
        return null;
    }

    private static bool Takes<T>(Component component) where T : class =>
        component is T && component.IsRunning && (component is not PointerListener listener || listener.Takes<T>());

    // All of the object's components that handle this kind get the event, in their order. End events also go to components that were
    // disabled in the meantime.
    private static void Send<T>(SceneObject? to, PointerEvent e, Action<T, PointerEvent> call, bool isEnd = false) where T : class
    {
        if (to.Live() is null)
            return;
        List<Component> components = to!.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not T handler || !(isEnd ? components[i].IsAlive : components[i].IsRunning))
                continue;
            try
            {
                call(handler, e);
            }
            catch (Exception problem)
            {
                Log.Exception(problem, handler);
            }
        }
    }
}
