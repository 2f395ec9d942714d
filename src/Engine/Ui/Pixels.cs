using System.Numerics;

namespace Felt;

/// <summary>Snaps unrotated graphics at rest to whole pixels, which keeps their edges sharp.</summary>
internal static class Pixels
{
    /// <summary>The bounding rectangle of an element in world units.</summary>
    public static Rect WorldArea(this RectTransform rect) => Around(rect.Area, rect.World);

    public static Rect Around(Rect area, in Matrix4x4 world)
    {
        Vector2 a = Vector2.Transform(area.Min, world), b = Vector2.Transform(area.Max, world);
        Vector2 c = Vector2.Transform(new Vector2(area.X, area.Top), world), d = Vector2.Transform(new Vector2(area.Right, area.Y), world);
        return Felt.Rect.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>Whether any of the area may be visible. A margin allows for shapes that extend a little beyond their rectangle.</summary>
    public static bool IsVisible(Rect area, in Matrix4x4 world, Rect? clip)
    {
        Rect around = Around(area, world);
        float more = 40 + Math.Min(around.Width, around.Height);
        var seen = clip ?? new Rect(-Window.Width / 2f, -Window.Height / 2f, Window.Width, Window.Height);
        return seen.Overlaps(new Rect(around.X - more, around.Y - more, around.Width + 2 * more, around.Height + 2 * more));
    }

    public static bool IsUpright(in Matrix4x4 world) =>
        world.M11 > 0 && world.M22 > 0 && MathF.Abs(world.M12) + MathF.Abs(world.M21) + MathF.Abs(world.M13) + MathF.Abs(world.M23) < 1e-5f;

    /// <summary>Rounds a world point to the nearest pixel corner.</summary>
    public static Vector2 Round(Vector2 world)
    {
        Vector2 screen = Window.ToScreen(world);
        return Window.ToWorld(new Vector2(MathF.Round(screen.X), MathF.Round(screen.Y)));
    }

    /// <summary>Adjusts the matrix so that the area covers whole pixels, and returns its size in pixels.</summary>
    public static Vector2 Snap(ref Matrix4x4 world, Rect area)
    {
        Vector2 scale = ScaleOf(world);
        if (!IsUpright(world) || area.Width <= 0 || area.Height <= 0)
            return area.Size * scale;
        Vector2 low = Vector2.Transform(area.Min, world), high = Vector2.Transform(area.Max, world);
        Vector2 from = Round(low), size = Vector2.Max(Round(high) - from, Vector2.One);
        world.M11 = size.X / area.Width;
        world.M22 = size.Y / area.Height;
        world.M41 = from.X - area.X * world.M11;
        world.M42 = from.Y - area.Y * world.M22;
        return size;
    }

    public static Vector2 ScaleOf(in Matrix4x4 world) =>
        new(new Vector3(world.M11, world.M12, world.M13).Length(), new Vector3(world.M21, world.M22, world.M23).Length());
}

/// <summary>
/// The resting scale of a graphic: its scale when no animation changes it. Sprites and glyphs are rasterized for this scale, so that a
/// growing panel does not rasterize them again in each frame.
/// </summary>
internal struct RestingScale
{
    private const int StillFrames = 4;

    private Vector2 _last;
    private float _canvas;
    private int _still;

    /// <summary>Whether the scale differs from the resting one right now.</summary>
    public bool IsMoving { get; private set; }

    public Vector2 Rest { get; private set; }

    public void Update(in Matrix4x4 world, Canvas canvas)
    {
        Vector2 now = Pixels.ScaleOf(world);
        if (_canvas != canvas.Scale)
        {
            // The first time, the canvas's scale is the best guess: most other scales are only stages of an animation.
            Rest = _canvas == 0 ? new Vector2(canvas.Scale) : Rest * (canvas.Scale / _canvas);
            _canvas = canvas.Scale;
        }
        IsMoving = Vector2.Distance(now, Rest) > 0.002f * Rest.Length();
        if (IsMoving)
        {
            _still = Vector2.Distance(now, _last) < 1e-5f ? _still + 1 : 0;
            if (_still >= StillFrames && now.X > 0 && now.Y > 0)
            {
                Rest = now;
                _still = 0;
                IsMoving = false;
            }
            Painter.Invalidate();
        }
        _last = now;
    }
}
