using System.Numerics;

namespace Felt;

public enum Fit { None, Preferred, Minimum }

/// <summary>
/// A fitter sizes an element outside of groups to its content. With an aspect (width / height), a fitted axis follows the other one; when
/// neither is fitted, the element becomes the largest such rectangle inside its authored size. In a group only the aspect applies.
/// </summary>
public sealed class Fitter : Component
{
    private Fit _x, _y;
    private float _aspect;
    private Vector2? _authored;
    private Vector2 _given;

    public Fit X { get => _x; set => Set(ref _x, value); }

    public Fit Y { get => _y; set => Set(ref _y, value); }

    /// <summary>Width / height, or 0 for any.</summary>
    public float Aspect { get => _aspect; set => Set(ref _aspect, value); }

    internal Fit Of(Axis axis) => axis == Axis.X ? _x : _y;

    /// <summary>Sets the size along one axis; x comes first.</summary>
    internal void Apply(Axis axis)
    {
        RectTransform rect = Rect;
        bool follows = _aspect > 0;
        switch (axis)
        {
            case Axis.X when _x != Fit.None:
                rect.SetWidth(follows && _y == Fit.None ? rect.Height * _aspect : Wanted(Axis.X));
                break;
            case Axis.Y when _y != Fit.None:
                rect.SetHeight(follows ? rect.Width / _aspect : Wanted(Axis.Y));
                break;
            case Axis.Y when _x == Fit.None && follows:
                Shrink(rect);
                break;
        }
    }

    private float Wanted(Axis axis)
    {
        Measure measure = Layout.Measure(Rect, axis);
        return Of(axis) == Fit.Minimum ? measure.Minimum : measure.Preferred;
    }

    // The authored size is the one that the element had before this fitter changed it.
    private void Shrink(RectTransform rect)
    {
        if (_authored is null || rect.SizeDelta != _given)
            _authored = rect.SizeDelta;
        rect.SizeDelta = _authored.Value;
        Vector2 size = rect.Size;
        rect.SetSize(size.X > size.Y * _aspect ? new Vector2(size.Y * _aspect, size.Y) : new Vector2(size.X, size.X / _aspect));
        _given = rect.SizeDelta;
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Layout.ContentChanged(this);
    }
}
