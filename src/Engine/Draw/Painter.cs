using System.Numerics;

namespace Felt;

/// <summary>
/// Draws cameras, then canvases, and shows the picture. A frame in which nothing changed is not drawn again.
/// </summary>
internal static class Painter
{
    private sealed class State
    {
        private Batch? _batch;

        public readonly List<Camera> Cameras = [];
        public readonly List<ICanvas> Canvases = [];
        public readonly List<Visual> Visuals = [], Sorted = [];
        public RenderTarget? Target;
        public long Age;

        public Batch Batch => _batch ??= new Batch(Engine.Surroundings.Renderer);
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>Says that the next frame looks different. Whoever changes something visible calls it.</summary>
    public static void Touch() => Engine.World.Touched = true;

    public static void Add(ICanvas canvas) => Add(s_state.Value!.Canvases, canvas);

    public static void Remove(ICanvas canvas) => Remove(s_state.Value!.Canvases, canvas);

    public static void Add(Camera camera) => Add(s_state.Value!.Cameras, camera);

    public static void Remove(Camera camera) => Remove(s_state.Value!.Cameras, camera);

    public static void Add(Visual visual)
    {
        if (visual.Age == 0)
            visual.Age = ++s_state.Value!.Age;
        Add(s_state.Value!.Visuals, visual);
    }

    public static void Remove(Visual visual) => Remove(s_state.Value!.Visuals, visual);

    /// <summary>The batch, directed to a target that shall be drawn into now.</summary>
    public static Batch Target(RenderTarget target, Color? clear)
    {
        State state = s_state.Value!;
        if (state.Target != target || clear is not null)
        {
            state.Batch.Flush();
            Engine.Surroundings.Renderer.Begin(target.Id, target.Width, target.Height, clear);
            state.Target = target;
            Flat(state.Batch, target.Width, target.Height, bothSides: true);
        }
        Touch();
        return state.Batch;
    }

    /// <summary>
    /// Hands on what was drawn into a target. Runs before a texture changes or goes, since the drawing may still show it.
    /// </summary>
    public static void FinishTarget()
    {
        State state = s_state.Value!;
        if (state.Target is null)
            return;
        state.Batch.Flush();
        state.Target = null;
    }

    public static void Draw()
    {
        if (!Engine.World.Touched || !Engine.Surroundings.Renderer.IsWatched)
            return;
        if (Engine.World.HoldsPicture)
        {
            Engine.World.HoldsPicture = false;
            return;
        }
        Engine.World.Touched = false;
        SpriteAtlas.Shared.Work(milliseconds: 4);
        Paint(null);
        Engine.Surroundings.Renderer.Present();
    }

    /// <summary>Shows the last frame's state once more, between two frames.</summary>
    public static void Redraw()
    {
        if (!Engine.World.HasShown)
            return;
        Paint(null);
        Engine.Surroundings.Renderer.Present();
    }

    /// <summary>Paints everything into the window's picture, or into a target of the same shape.</summary>
    public static void Paint(RenderTarget? target)
    {
        State state = s_state.Value!;
        FinishTarget();
        BeginPicture(target, Color.Black);
        state.Batch.Magnification = target is null ? 1 : target.Width / (float)Window.Width;
        state.Cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        for (int i = 0; i < state.Cameras.Count; i++)
            Draw(state, state.Cameras[i], target);
        state.Canvases.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        for (int i = 0; i < state.Canvases.Count; i++)
        {
            Flat(state.Batch, Window.Width, Window.Height, bothSides: true);
            state.Canvases[i].Draw(state.Batch);
        }
        state.Batch.Flush();
        state.Batch.Magnification = 1;
    }

    /// <summary>Paints what one camera sees into a target of the window's size.</summary>
    public static void Paint(RenderTarget target, Camera camera)
    {
        FinishTarget();
        BeginPicture(target, Color.Black);
        Draw(s_state.Value!, camera, target);
    }

    private static void BeginPicture(RenderTarget? target, Color clear) =>
        Engine.Surroundings.Renderer.Begin(target?.Id ?? 0, target?.Width ?? Window.Width, target?.Height ?? Window.Height, clear);

    private static void Draw(State state, Camera camera, RenderTarget? target)
    {
        if (camera.Clear is { } clear)
            BeginPicture(target, clear);
        camera.Begin(state.Batch);
        List<Visual> sorted = state.Sorted;
        sorted.Clear();
        foreach (Visual visual in state.Visuals)
        {
            if ((camera.Layers >> visual.Object.Layer & 1) != 0)
                sorted.Add(visual);
        }
        if (!camera.Perspective)
            sorted.Sort(static (a, b) => b.Transform.World.Translation.Z.CompareTo(a.Transform.World.Translation.Z) is not 0 and int far ? far
                : a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Age.CompareTo(b.Age));
        foreach (Visual visual in sorted)
            visual.Draw(state.Batch, 1, null);
        state.Batch.Flush();
    }

    /// <summary>The world as the interface uses it: one unit is one pixel, the origin lies in the middle.</summary>
    private static void Flat(Batch batch, float width, float height, bool bothSides) =>
        batch.Begin(Matrix4x4.CreateOrthographicLeftHanded(width, height, -1000, 1000), new Rect(-width / 2, -height / 2, width, height), false, bothSides);

    private static void Add<T>(List<T> list, T item)
    {
        list.Add(item);
        Touch();
    }

    private static void Remove<T>(List<T> list, T item)
    {
        list.Remove(item);
        Touch();
    }
}
