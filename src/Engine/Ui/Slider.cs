/*
 * Keeps a number between two bounds and shows it by moving the anchors of a fill and a handle.
 * Presses and drags run through Follow, which turns the pointer's place on the track into a value.
 * Each new value passes through Set, which snaps, limits and stores it, updates the elements and
 * only then fires Changed, so listeners see the finished state.
 */
using System.Numerics;

namespace Felt;

/// <summary>A slider sets a number by dragging its handle, or by a press anywhere on the track.</summary>
public class Slider : Control, IDrag
{
    private float _min, _max = 1, _value, _step;
    private RectTransform? _fill, _handle;

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            // Refits the current value to the new bound, which fires Changed if it has to move:
            // 0.2 becomes 0.5 when Min is set to 0.5.
            Value = _value;
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Value = _value;
        }
    }

    /// <summary>The distance between two values that can be chosen; 0 for any.</summary>
    public float Step
    {
        get => _step;
        set
        {
            _step = value;
            Value = _value;
        }
    }

    /// <summary>Setting it fires <see cref="Changed"/> when the value differs.</summary>
    public float Value { get => _value; set => Set(value, fire: true); }

    /// <summary>The element that is stretched from the track's start to the handle.</summary>
    public RectTransform? Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            Show();
        }
    }

    public RectTransform? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            Show();
        }
    }

    public Signal<float> Changed { get; } = new();

    public void SetSilently(float value) => Set(value, fire: false);

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        Follow(e);
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e) => Follow(e);

    public void OnEndDrag(PointerEvent e) { }

    private void Follow(PointerEvent e)
    {
        if (!IsUsable)
            return;
        RectTransform track = _handle.Live()?.Object.Parent?.Rect ?? Rect;
        Rect area = track.Area;
        float x = track.ToLocal(new Vector3(Window.ToWorld(e.Position), 0)).X;
        // With a track from -100 that is 200 wide, x = 50 gives 0.75, or 7.5 between 0 and 10. A
        // track without width is skipped, as it would divide by zero.
        if (area.Width > 0)
            Value = _min + Math.Clamp((x - area.X) / area.Width, 0, 1) * (_max - _min);
    }

    private void Set(float value, bool fire)
    {
        // Steps count from Min, not from 0: with Min 1 and Step 2, 4.2 becomes 5.
        if (_step > 0)
            value = _min + MathF.Round((value - _min) / _step) * _step;
        // Unlike Math.Clamp, this does not throw while Min is above Max; Min wins then.
        value = Math.Max(_min, Math.Min(_max, value));
        if (value == _value || !IsAlive)
            return;
        _value = value;
        Show();
        if (fire)
            Changed.Fire(value);
    }

    private void Show()
    {
        float at = _max > _min ? (_value - _min) / (_max - _min) : 0;
        if (_fill.Live() is { } fill)
            fill.AnchorMax = fill.AnchorMax with { X = at };
        if (_handle.Live() is not { } handle)
            return;
        // Equal anchors move the handle without stretching it.
        handle.AnchorMin = handle.AnchorMin with { X = at };
        handle.AnchorMax = handle.AnchorMax with { X = at };
    }
}
