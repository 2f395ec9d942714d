using System.Numerics;

namespace Felt;

/// <summary>
/// A list view: a scroll view that keeps only the visible cells. Scrolls horizontally when <see cref="ScrollView.X"/> is set, otherwise
/// vertically. Cells keep their authored size across the list.
/// </summary>
public class ListView : ScrollView
{
    // A looping list repeats this often in each direction, more than a user scrolls without a pause; at rest it is recentered.
    private const int Repetitions = 50;

    private readonly List<(int Index, SceneObject Cell)> _visible = [];
    private readonly List<int> _places = [];
    private readonly Dictionary<Template, List<SceneObject>> _spare = [];
    private readonly Dictionary<SceneObject, Template> _made = [];
    private float[] _starts = [0];
    private int _count;
    private float _notches;
    private float? _goal;
    private bool _isLoaded, _isSnapped;

    public Func<int>? Count { get; set; }

    /// <summary>A cell's size along the list.</summary>
    public Func<int, float>? Size { get; set; }

    /// <summary>Creates or refills the cell for an index; <see cref="Take{T}"/> recycles one that is no longer visible.</summary>
    public Func<int, SceneObject>? Cell { get; set; }

    /// <summary>The gap between two cells.</summary>
    public float Gap { get; set; }

    /// <summary>Whether scrolling snaps a cell to the middle.</summary>
    public bool Snap { get; set; }

    /// <summary>Whether the first cell follows the last one.</summary>
    public bool Loop { get; set; }

    /// <summary>Fires when a cell has snapped to the middle.</summary>
    public Signal Snapped { get; } = new();

    /// <summary>The cell nearest to the middle, or -1.</summary>
    public int Middle => _count == 0 ? -1 : Wrap(NearestPlace(Offset + ViewLength / 2));

    /// <summary>The visible cells with their indices; a short loop may show one index twice.</summary>
    public IReadOnlyList<(int Index, SceneObject Cell)> Visible => _visible;

    /// <summary>Requests all cells again, and keeps the scroll position.</summary>
    public void Reload()
    {
        _isLoaded = true;
        _count = Math.Max(0, Count?.Invoke() ?? 0);
        if (_starts.Length <= _count)
            _starts = new float[_count + 1];
        for (int i = 0; i < _count; i++)
            _starts[i + 1] = _starts[i] + (Size?.Invoke(i) ?? 100) + Gap;
        RectTransform content = Content.Live() ?? MakeContent();
        float length = Loop ? Length * (2 * Repetitions + 1) : Math.Max(0, Length - Gap);
        if (X)
            content.SetWidth(length);
        else
            content.SetHeight(length);
        if (Loop && Length > 0 && Offset < Length)
            Shift(Length * Repetitions);
        for (int i = _visible.Count - 1; i >= 0; i--)
            Release(i);
        ShowCells();
    }

    /// <summary>Scrolls a cell to the middle, at once or with a short animation.</summary>
    public void ShowCell(int index, bool animated = false)
    {
        if (!_isLoaded)
            Reload();
        if (index < 0 || index >= _count)
            return;
        Stop();
        float goal = OffsetOfCell(index);
        if (animated)
        {
            _goal = goal;
            return;
        }
        _goal = null;
        Shift(goal - Offset);
        _isSnapped = true;
        ShowCells();
    }

    /// <summary>How far the list has to scroll until a cell is in the middle.</summary>
    public float WayToCell(int index) => index < 0 || index >= _count ? 0 : OffsetOfCell(index) - Offset;

    /// <summary>Scrolls by a distance, for animations that the caller drives. The list does not snap meanwhile.</summary>
    public void ScrollBy(float way)
    {
        _goal = null;
        _isSnapped = true;
        Shift(way);
        ShowCells();
    }

    /// <summary>Returns a recycled cell of this template, or a new one.</summary>
    public T Take<T>(Template template) where T : class
    {
        SceneObject? cell = null;
        if (_spare.TryGetValue(template, out List<SceneObject>? spare) && spare.Count > 0)
        {
            cell = spare[^1];
            spare.RemoveAt(spare.Count - 1);
        }
        if (cell.Live() is null)
        {
            cell = template.Create((Content.Live() ?? MakeContent()).Object);
            _made[cell] = template;
        }
        cell!.Active = true;
        return cell.Get<T>() ?? cell.Below<T>(inactive: true)
            ?? throw new InvalidOperationException($"Template '{template.Name}' has no {typeof(T).Name}.");
    }

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        // A list that snaps goes on to its cell unless it is dragged.
        if (!Snap)
            _goal = null;
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        _goal = null;
        _isSnapped = false;
    }

    public override void OnWheel(PointerEvent e)
    {
        if (!Snap)
        {
            base.OnWheel(e);
            return;
        }
        // A trackpad sends fractions of a notch.
        _notches += NotchesOnward(e);
        int cells = (int)_notches;
        _notches -= cells;
        if (cells == 0 || _count == 0)
            return;
        int place = NearestPlace((_goal ?? Offset) + ViewLength / 2) + cells;
        _goal = MiddleOf(Loop ? place : Math.Clamp(place, 0, _count - 1)) - ViewLength / 2;
        _isSnapped = false;
    }

    protected internal override void OnLateFrame()
    {
        if (!_isLoaded && Count is not null && Cell is not null)
            Reload();
        if (_count > 0 && !IsDragged)
            Settle(Math.Min(Time.Delta, 0.1f));
        base.OnLateFrame();
        ShowCells();
    }

    protected override Vector2 Beyond(Vector2 way)
    {
        if (Loop || _count == 0)
            return Vector2.Zero;
        float offset = Offset + (X ? -way.X : way.Y), back = Limit(offset) - offset;
        return X ? new Vector2(-back, 0) : new Vector2(0, back);
    }

    private float Length => _starts[_count];

    private float ViewLength => X ? View.Width : View.Height;

    /// <summary>The scroll offset: the length of content before the viewport.</summary>
    private float Offset => Content.Live() is null ? 0 : X ? View.X - Inner.X : Inner.Top - View.Top;

    private void Shift(float way) => Move(X ? new Vector2(-way, 0) : new Vector2(0, way));

    private float OffsetOfCell(int index)
    {
        int place = index;
        if (Loop)
        {
            // Use the cell's nearest repetition.
            int here = NearestPlace(Offset + ViewLength / 2), turn = (here - index + (here >= index ? _count / 2 : -_count / 2)) / _count;
            place = index + turn * _count;
        }
        return Limit(MiddleOf(place) - ViewLength / 2);
    }

    private int Wrap(int place) => _count == 0 ? 0 : (place % _count + _count) % _count;

    private float StartOf(int place)
    {
        int turn = (place - Wrap(place)) / Math.Max(1, _count);
        return turn * Length + _starts[Wrap(place)];
    }

    private float MiddleOf(int place) => StartOf(place) + (_starts[Wrap(place) + 1] - _starts[Wrap(place)] - Gap) / 2;

    /// <summary>
    /// The place of the cell at a distance from the content's start. A place is an index that keeps counting through the repetitions of a
    /// loop.
    /// </summary>
    private int NearestPlace(float at)
    {
        if (_count == 0 || Length <= 0)
            return 0;
        int turn = Loop ? (int)MathF.Floor(at / Length) : 0;
        int index = Array.BinarySearch(_starts, 0, _count + 1, at - turn * Length);
        return turn * _count + Math.Clamp(index < 0 ? ~index - 1 : index, 0, _count - 1);
    }

    private float Limit(float offset)
    {
        if (Loop || _count == 0)
            return offset;
        return Snap
            ? Math.Clamp(offset, MiddleOf(0) - ViewLength / 2, Math.Max(MiddleOf(0), MiddleOf(_count - 1)) - ViewLength / 2)
            : Math.Clamp(offset, 0, Math.Max(0, Length - Gap - ViewLength));
    }

    private void Settle(float delta)
    {
        float speed = X ? -Velocity.X : Velocity.Y;
        if (_goal is null && Snap && !_isSnapped && MathF.Abs(speed) < 900)
            // A flick reaches the next cell even when it was short.
            _goal = Limit(MiddleOf(NearestPlace(Offset + ViewLength / 2 + speed * 0.15f)) - ViewLength / 2);
        if (_goal is { } goal)
        {
            Velocity = Vector2.Zero;
            float left = goal - Offset;
            bool arrives = MathF.Abs(left) < 0.5f;
            Shift(arrives ? left : left * (1 - MathF.Exp(-delta * 14)));
            if (!arrives)
                return;
            _goal = null;
            _isSnapped = true;
            if (Snap)
                Snapped.Fire();
        }
        if (Loop && !IsScrolling && Length > 0 && (Offset < Length * 2 || Offset > Length * (2 * Repetitions - 1)))
        {
            float home = Repetitions * Length + (Offset % Length + Length) % Length;
            Shift(home - Offset);
        }
    }

    private void ShowCells()
    {
        if (Content.Live() is not { } content || Cell is null || !_isLoaded)
            return;
        float from = Offset, to = from + ViewLength;
        int first = _count == 0 ? 0 : NearestPlace(from), last = _count == 0 ? -1 : NearestPlace(to);
        for (int i = _visible.Count - 1; i >= 0; i--)
        {
            if (_places[i] < first || _places[i] > last || _visible[i].Cell.Live() is null)
                Release(i);
        }
        for (int place = first; place <= last; place++)
        {
            if (_places.Contains(place))
                continue;
            int index = Wrap(place);
            SceneObject cell = Cell(index);
            if (cell.Parent != content.Object)
                cell.SetParent(content.Object, keepWorld: false);
            Put(cell.Rect, StartOf(place), _starts[index + 1] - _starts[index] - Gap);
            _visible.Add((index, cell));
            _places.Add(place);
        }
        foreach (List<SceneObject> spare in _spare.Values)
        {
            foreach (SceneObject cell in spare)
                cell.Active = false;
        }
    }

    private void Release(int i)
    {
        SceneObject cell = _visible[i].Cell;
        _visible.RemoveAt(i);
        _places.RemoveAt(i);
        if (cell.Live() is null)
        {
            _made.Remove(cell);
        }
        else if (_made.TryGetValue(cell, out Template? template))
        {
            if (!_spare.TryGetValue(template, out List<SceneObject>? spare))
                _spare[template] = spare = [];
            spare.Add(cell);
        }
        else
        {
            cell.Destroy();
        }
    }

    private void Put(RectTransform cell, float start, float size)
    {
        Vector2 min = cell.AnchorMin, max = cell.AnchorMax, delta = cell.SizeDelta, at = cell.AnchoredPosition;
        if (X)
            (min.X, max.X, delta.X, at.X) = (0, 0, size, start + size * cell.Pivot.X);
        else
            (min.Y, max.Y, delta.Y, at.Y) = (1, 1, size, -start - size * (1 - cell.Pivot.Y));
        (cell.AnchorMin, cell.AnchorMax, cell.SizeDelta, cell.AnchoredPosition) = (min, max, delta, at);
    }

    private RectTransform MakeContent()
    {
        RectTransform content = new SceneObject("content", (Viewport.Live() ?? Rect).Object).Rect;
        (content.AnchorMin, content.AnchorMax) = X ? (Vector2.Zero, Vector2.UnitY) : (Vector2.UnitY, Vector2.One);
        content.Pivot = X ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);
        content.SizeDelta = Vector2.Zero;
        Content = content;
        return content;
    }
}
