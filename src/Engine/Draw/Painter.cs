using System.Numerics;

namespace Felt;

/// <summary>The painter draws cameras, then canvases, and presents the frame. Only what differs from the last frame is redrawn.</summary>
internal static class Painter
{
    private sealed class State
    {
        private Batch? _batch;

        public readonly List<Camera> Cameras = [];
        public readonly List<ICanvas> Canvases = [];
        public readonly List<Visual> Visuals = [], Sorted = [];
        public readonly Recording Recording = new();
        public readonly ChangedTiles Tiles = new();
        public readonly Dictionary<int, long> TextureVersions = [];
        public readonly List<int> Deleted = [];
        public RenderTarget? Target;
        public long Age, TextureVersion;
        public double? ScreenBackAt;
        public bool IsPainting;

        public Batch Batch => _batch ??= new Batch(Engine.Host.Renderer);
    }

    // The screen comes back some seconds after the program goes on, and the driver may lose textures then, too.
    private const double SecondsUntilScreen = 5;

    // How long a frame waits for sprites that it shows for the first time. Slower ones appear in a later frame.
    private static readonly TimeSpan s_spriteTime = TimeSpan.FromMilliseconds(12);

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>Whether a frame of the window is being recorded.</summary>
    public static bool IsPainting => s_state.Value!.IsPainting;

    /// <summary>Marks the next frame as possibly different. Call it after changing anything visible.</summary>
    public static void Invalidate() => Engine.World.IsDirty = true;

    /// <summary>Call this when the window has lost its contents: the next frame is presented in full, even if it is unchanged.</summary>
    public static void InvalidateWindow()
    {
        s_state.Value!.Tiles.Forget();
        Invalidate();
    }

    /// <summary>Runs in every frame: while the computer sleeps, the window and the textures may lose their contents.</summary>
    public static void RestoreAfterSleep()
    {
        State state = s_state.Value!;
        bool isScreenBack = Time.Seconds >= state.ScreenBackAt;
        if (!Time.HasSlept && !isScreenBack)
            return;
        state.ScreenBackAt = Time.HasSlept ? Time.Seconds + SecondsUntilScreen : null;
        Engine.Host.Renderer.Restore();
        InvalidateWindow();
    }

    /// <summary>Marks a texture's pixels as changed, so that everything that uses it is redrawn.</summary>
    public static void Changed(Texture texture)
    {
        State state = s_state.Value!;
        state.TextureVersions[texture.Id] = ++state.TextureVersion;
        Invalidate();
    }

    /// <summary>Frees a texture, deferred until the frame being recorded has been drawn.</summary>
    public static void Delete(int texture, IRenderer renderer)
    {
        State state = s_state.Value!;
        if (state.IsPainting)
            state.Deleted.Add(texture);
        else
            Free(state, texture, renderer);
        Invalidate();
    }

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

    /// <summary>Directs the batch to a render target and returns it.</summary>
    public static Batch Target(RenderTarget target, Color? clear)
    {
        State state = s_state.Value!;
        if (state.Target != target || clear is not null)
        {
            state.Batch.Flush();
            Engine.Host.Renderer.Begin(target.Id, target.Width, target.Height, clear);
            state.Target = target;
            BeginOrthographic(state.Batch, target.Width, target.Height, bothSides: true);
        }
        Changed(target);
        return state.Batch;
    }

    /// <summary>
    /// Flushes pending draws into a render target. Runs before a texture is changed or deleted, since those draws may use it.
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
        SpriteAtlas.Shared.FreeUnused();
        if (!Engine.World.IsDirty || !Engine.Host.Renderer.IsDrawingEnabled)
            return;
        if (Engine.World.SkipsDraw)
        {
            Engine.World.SkipsDraw = false;
            return;
        }
        Engine.World.IsDirty = false;
        SpriteAtlas.Shared.Work();
        Present();
    }

    /// <summary>Presents the current state again, between two frames.</summary>
    public static void Redraw()
    {
        if (!Engine.World.HasPresented)
            return;
        s_state.Value!.Tiles.Forget();
        Present();
    }

    /// <summary>Draws everything into the window, or into a target of the same aspect ratio.</summary>
    public static void Paint(RenderTarget? target) => Paint(target, camera: null);

    /// <summary>With a camera, draws only what that one sees; this needs a target of the window's size.</summary>
    public static void Paint(RenderTarget? target, Camera? camera)
    {
        State state = s_state.Value!;
        int width = target?.Width ?? Window.Width, height = target?.Height ?? Window.Height;
        Record(state, Timeout.InfiniteTimeSpan, magnification: width / (float)Window.Width, camera);
        state.Recording.Play(Engine.Host.Renderer, target?.Id ?? 0, width, height);
        if (target is not null)
            Changed(target);
        FreeDeleted(state);
    }

    private static void Present()
    {
        State state = s_state.Value!;
        IRenderer renderer = Engine.Host.Renderer;
        // The first frame waits for all its sprites, because there is no earlier frame to show meanwhile.
        Record(state, Engine.World.HasPresented ? s_spriteTime : Timeout.InfiniteTimeSpan);
        ReadOnlySpan<Rect> changes = state.Recording.Compare(state.Tiles, state.TextureVersions);
        if (!changes.IsEmpty)
        {
            // The first frame goes straight into the window: allocating a texture to keep it would delay the start.
            if (Engine.World.HasPresented)
                renderer.Limit(changes);
            state.Recording.Play(renderer, target: 0, Window.Width, Window.Height);
            renderer.Present();
        }
        FreeDeleted(state);
    }

    private static void Record(State state, TimeSpan spriteTime, float magnification = 1, Camera? only = null)
    {
        FinishTarget();
        state.Recording.Clear(Color.Black);
        state.Batch.Recording = state.Recording;
        state.Batch.Magnification = magnification;
        state.IsPainting = true;
        try
        {
            if (only is null)
                DrawAll(state);
            else
                Draw(state, only);
            SpriteAtlas.Shared.TakePaintings(spriteTime);
        }
        finally
        {
            state.Batch.Flush();
            state.Batch.Recording = null;
            state.Batch.Magnification = 1;
            state.IsPainting = false;
        }
    }

    private static void FreeDeleted(State state)
    {
        foreach (int texture in state.Deleted)
            Free(state, texture, Engine.Host.Renderer);
        state.Deleted.Clear();
    }

    private static void Free(State state, int texture, IRenderer renderer)
    {
        renderer.Delete(texture);
        state.TextureVersions.Remove(texture);
    }

    private static void DrawAll(State state)
    {
        state.Cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        for (int i = 0; i < state.Cameras.Count; i++)
            Draw(state, state.Cameras[i]);
        state.Canvases.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        for (int i = 0; i < state.Canvases.Count; i++)
        {
            BeginOrthographic(state.Batch, Window.Width, Window.Height, bothSides: true);
            state.Canvases[i].Draw(state.Batch);
        }
    }

    private static void Draw(State state, Camera camera)
    {
        if (camera.Clear is { } clear)
            state.Recording.Clear(clear);
        camera.Begin(state.Batch);
        List<Visual> sorted = state.Sorted;
        sorted.Clear();
        foreach (Visual visual in state.Visuals)
        {
            if ((camera.Layers >> visual.Object.Layer & 1) != 0)
                sorted.Add(visual);
        }
        if (!camera.Perspective)
            sorted.Sort(static (a, b) =>
                b.Transform.World.Translation.Z.CompareTo(a.Transform.World.Translation.Z) is not 0 and int far ? far
                : a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Age.CompareTo(b.Age));
        foreach (Visual visual in sorted)
            visual.Draw(state.Batch, 1, null);
        state.Batch.Flush();
    }

    /// <summary>Begins a pass with the UI's projection: one unit is one pixel, and the origin is the center.</summary>
    private static void BeginOrthographic(Batch batch, float width, float height, bool bothSides) =>
        batch.Begin(
            Matrix4x4.CreateOrthographicLeftHanded(width, height, -1000, 1000), new Rect(-width / 2, -height / 2, width, height),
            perspective: false, bothSides);

    private static void Add<T>(List<T> list, T item)
    {
        list.Add(item);
        Invalidate();
    }

    private static void Remove<T>(List<T> list, T item)
    {
        list.Remove(item);
        Invalidate();
    }
}
