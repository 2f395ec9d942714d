using System.Numerics;

namespace Felt;

/// <summary>How a scroll view behaves at the edge of its content.</summary>
public enum Edge { Elastic, Clamped }

/// <summary>
/// A scroll view shows a part of its content, which is moved by dragging, by the wheel or by code. The content is a direct child of the
/// viewport, which defaults to the view's own rectangle, and is clipped to it.
/// </summary>
public class ScrollView : Component, IPress, IDrag, IWheel
{
    private const float WheelStep = 260, Slowdown = 0.135f, SpringTime = 0.1f;

    private RectTransform? _content;
    private Vector2 _seen = new(float.NaN), _wheel, _grabbed, _grabbedAt;
    private bool _isDragged, _isScrolling;

    public RectTransform? Content
    {
        get => _content;
        set
        {
            _content = value;
            // The content is anchored at its start, so that it grows away from there.
            if (value is null)
                return;
            if (Y)
                Anchor(value, Axis.Y, 1);
            if (X)
                Anchor(value, Axis.X, 0);
        }
    }

    public RectTransform? Viewport { get; set; }

    /// <summary>Whether it scrolls horizontally.</summary>
    public bool X { get; set; }

    /// <summary>Whether it scrolls vertically.</summary>
    public bool Y { get; set; } = true;

    public Edge Edge { get; set; }

    /// <summary>
    /// The scroll position from 0 to 1, where (0, 1) is the upper left. Content that fits, or does not scroll along an axis, reads as (0,
    /// 1).
    /// </summary>
    public Vector2 Position
    {
        get
        {
            if (_content.Live() is null)
                return Vector2.UnitY;
            Rect view = View, inner = Inner;
            Vector2 hidden = inner.Size - view.Size;
            return new Vector2(
                X && hidden.X > 0.01f ? (view.X - inner.X) / hidden.X : 0,
                Y && hidden.Y > 0.01f ? (view.Y - inner.Y) / hidden.Y : 1);
        }
        set
        {
            if (_content.Live() is null)
                return;
            Stop();
            Rect view = View, inner = Inner;
            Vector2 hidden = Vector2.Max(inner.Size - view.Size, Vector2.Zero);
            float x = view.X - value.X * hidden.X - inner.X;
            float y = hidden.Y > 0 ? view.Y - value.Y * hidden.Y - inner.Y : view.Top - inner.Top;
            Move(new Vector2(x, y) * Axes);
        }
    }

    /// <summary>The content's velocity, in units per second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Whether the content is being dragged or is still moving.</summary>
    public bool IsScrolling => _isDragged || Velocity != Vector2.Zero || _wheel != Vector2.Zero;

    /// <summary>Whether the content moves so fast that a press can only be meant to stop it.</summary>
    internal bool IsFast => Velocity.Length() > 100;

    /// <summary>Fires when the scroll position has changed, by input, by code or through the layout.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Fires with true when scrolling begins and with false when it stops.</summary>
    public Signal<bool> Scrolling { get; } = new();

    protected Rect View => (Viewport.Live() ?? Rect).Area;

    protected bool IsDragged => _isDragged;

    /// <summary>The content's rectangle in the viewport's space.</summary>
    protected Rect Inner
    {
        get
        {
            Rect area = _content!.Area;
            Vector3 at = _content.LocalPosition, scale = _content.LocalScale;
            return new Rect(at.X + area.X * scale.X, at.Y + area.Y * scale.Y, area.Width * scale.X, area.Height * scale.Y);
        }
    }

    /// <summary>The fraction of the content that is visible at once, from 0 to 1.</summary>
    internal float SeenPart(Axis axis)
    {
        Vector2 view = View.Size, inner = Inner.Size;
        return axis == Axis.X ? inner.X <= 0 ? 1 : Math.Min(1, view.X / inner.X) : inner.Y <= 0 ? 1 : Math.Min(1, view.Y / inner.Y);
    }

    /// <summary>Ends all motion.</summary>
    public void Stop()
    {
        Velocity = _wheel = Vector2.Zero;
    }

    /// <summary>Scrolls just as far as needed to show an element of the content.</summary>
    public void Show(RectTransform element)
    {
        if (_content.Live() is null || element.Live() is null)
            return;
        Rect view = View;
        Matrix4x4.Invert((Viewport.Live() ?? Rect).World, out Matrix4x4 toView);
        Rect area = Pixels.Around(element.Area, element.World * toView);
        Stop();
        Move(new Vector2(
            area.X < view.X || area.Width > view.Width ? view.X - area.X : Math.Min(0, view.Right - area.Right),
            area.Top > view.Top || area.Height > view.Height ? view.Top - area.Top : Math.Max(0, view.Y - area.Y)));
    }

    public virtual void OnPress(PointerEvent e) => Stop();

    public virtual void OnRelease(PointerEvent e) { }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (_content.Live() is null)
            return;
        Stop();
        _isDragged = true;
        _grabbedAt = ToView(e.Position);
        _grabbed = Inner.Min;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!_isDragged || _content.Live() is null)
            return;
        Vector2 goal = _grabbed + (ToView(e.Position) - _grabbedAt) * Axes;
        Vector2 before = Inner.Min, way = goal - before, beyond = Beyond(way);
        if (Edge == Edge.Clamped)
            way += beyond;
        else
            way += beyond - Stretch(beyond, View.Size);
        Move(way);
        float delta = Math.Max(Time.Delta, 1 / 240f);
        Velocity = Vector2.Lerp(Velocity, (Inner.Min - before) / delta, Math.Min(1, delta * 25));
    }

    public virtual void OnEndDrag(PointerEvent e) => _isDragged = false;

    public virtual void OnWheel(PointerEvent e)
    {
        Velocity = Vector2.Zero;
        float way = NotchesOnward(e) * WheelStep;
        _wheel += Y ? new Vector2(0, way) : new Vector2(-way, 0);
    }

    /// <summary>Wheel notches towards the content's end. A view that only scrolls horizontally accepts both wheel axes.</summary>
    protected float NotchesOnward(PointerEvent e) => Y ? -e.Moved.Y : e.Moved.X - e.Moved.Y;

    protected internal override void OnLateFrame()
    {
        if (_content.Live() is null)
            return;
        float delta = Math.Min(Time.Delta, 0.1f);
        if (_isDragged)
            Velocity *= MathF.Pow(0.02f, delta);
        else
            Roll(delta);
        Vector2 now = Position;
        if (Vector2.DistanceSquared(now, _seen) > 1e-12f || float.IsNaN(_seen.X))
        {
            _seen = now;
            Changed.Fire();
        }
        if (_isScrolling == IsScrolling)
            return;
        _isScrolling = IsScrolling;
        Scrolling.Fire(_isScrolling);
    }

    /// <summary>
    /// The correction that would bring the content back within its limits after moving by this much; zero if it stays within them.
    /// </summary>
    protected virtual Vector2 Beyond(Vector2 way)
    {
        Rect view = View, inner = Inner;
        float left = inner.X + way.X, right = inner.Right + way.X, bottom = inner.Y + way.Y, top = inner.Top + way.Y;
        float x = !X ? 0 : inner.Width <= view.Width || left > view.X ? view.X - left : right < view.Right ? view.Right - right : 0;
        float y = !Y ? 0 : inner.Height <= view.Height || top < view.Top ? view.Top - top : bottom > view.Y ? view.Y - bottom : 0;
        return new Vector2(x, y);
    }

    protected void Move(Vector2 way)
    {
        if (way != Vector2.Zero)
            _content!.AnchoredPosition += way;
    }

    private Vector2 Axes => new(X ? 1 : 0, Y ? 1 : 0);

    private void Roll(float delta)
    {
        if (_wheel != Vector2.Zero)
        {
            Vector2 part = _wheel * (1 - MathF.Exp(-delta * 16));
            _wheel -= part;
            if (_wheel.LengthSquared() < 0.25f)
                (part, _wheel) = (part + _wheel, Vector2.Zero);
            Vector2 stop = Beyond(part);
            if (stop != Vector2.Zero)
                _wheel = Vector2.Zero;
            Move(part + stop);
            return;
        }
        Vector2 back = Beyond(Vector2.Zero);
        if (back.LengthSquared() > 0.01f)
        {
            SpringBack(back, delta);
            return;
        }
        if (Velocity == Vector2.Zero)
            return;
        Velocity *= MathF.Pow(Slowdown, delta);
        if (Velocity.LengthSquared() < 100)
            Velocity = Vector2.Zero;
        Vector2 way = Velocity * delta, over = Beyond(way);
        if (Edge == Edge.Clamped && over != Vector2.Zero)
        {
            way += over;
            Velocity = Vector2.Zero;
        }
        Move(way);
    }

    private void SpringBack(Vector2 back, float delta)
    {
        if (Edge == Edge.Clamped || back.LengthSquared() < 1)
        {
            Move(back);
            Velocity = Vector2.Zero;
            return;
        }
        // A critically damped spring: it continues from the current velocity and never oscillates.
        float omega = 2 / SpringTime, fall = MathF.Exp(-omega * delta);
        Vector2 pull = (Velocity - omega * back) * delta;
        Vector2 left = -(-back + pull) * fall;
        Velocity = (Velocity - omega * pull) * fall;
        Move(back - left);
    }

    private Vector2 ToView(Vector2 screen)
    {
        Vector3 at = (Viewport.Live() ?? Rect).ToLocal(new Vector3(Window.ToWorld(screen), 0));
        return new Vector2(at.X, at.Y);
    }

    // Resistance grows with the distance that the content is dragged beyond its edge.
    private static Vector2 Stretch(Vector2 beyond, Vector2 view)
    {
        return new Vector2(One(beyond.X, view.X), One(beyond.Y, view.Y));
        static float One(float way, float size) =>
            size <= 0 ? 0 : (1 - 1 / (MathF.Abs(way) * 0.55f / size + 1)) * size * MathF.Sign(way);
    }

    private static void Anchor(RectTransform content, Axis axis, float at)
    {
        Vector2 anchors = content.AnchorMin, pivot = content.Pivot;
        if (axis == Axis.Y && content.AnchorMin.Y == content.AnchorMax.Y)
            (anchors.Y, pivot.Y) = (at, at);
        else if (axis == Axis.X && content.AnchorMin.X == content.AnchorMax.X)
            (anchors.X, pivot.X) = (at, at);
        if (anchors == content.AnchorMin && pivot == content.Pivot)
            return;
        Vector2 spread = content.AnchorMax - content.AnchorMin;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (anchors, anchors + spread, pivot);
        Vector2 position = content.AnchoredPosition;
        content.AnchoredPosition = axis == Axis.X ? position with { X = 0 } : position with { Y = 0 };
    }
}
