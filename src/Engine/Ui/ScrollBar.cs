namespace Felt;

/// <summary>A scroll bar shows which part of a scroll view's content is visible, along its parent's height, and can be dragged.</summary>
public sealed class ScrollBar : Component, IHover, IDrag, IWheel
{
    private const float Smallest = 80;

    private bool _isHovered, _isDragged;

    public ScrollView? View { get; set; }

    /// <summary>Whether the bar is hovered or dragged.</summary>
    public bool IsInUse => _isHovered || _isDragged;

    public void OnEnter(PointerEvent e) => _isHovered = true;

    public void OnExit(PointerEvent e) => _isHovered = false;

    public void OnBeginDrag(PointerEvent e) => _isDragged = true;

    public void OnDrag(PointerEvent e)
    {
        if (View.Live() is not { } view || Object.Parent?.Transform is not RectTransform track)
            return;
        float room = (track.Height - Rect.Height) * track.WorldScale.Y;
        if (room > 0)
            view.Position = view.Position with { Y = Math.Clamp(view.Position.Y + e.Moved.Y / room, 0, 1) };
    }

    public void OnEndDrag(PointerEvent e) => _isDragged = false;

    public void OnWheel(PointerEvent e) => View.Live()?.OnWheel(e);

    protected internal override void OnLateFrame()
    {
        if (View.Live() is not { Content: { } content } view || Object.Get<Graphic>() is not { } graphic
            || Object.Parent?.Transform is not RectTransform track)
            return;
        float part = view.SeenPart(Axis.Y);
        graphic.Enabled = part < 0.999f && content.IsAlive;
        // Without height, what lies around the bar does not catch the pointer either.
        float size = graphic.Enabled ? Math.Max(Math.Min(Smallest / Math.Max(1, track.Height), 1), part) : 0;
        float low = Math.Clamp(view.Position.Y, 0, 1) * (1 - size);
        Rect.AnchorMin = Rect.AnchorMin with { Y = low };
        Rect.AnchorMax = Rect.AnchorMax with { Y = low + size };
        Rect.SizeDelta = Rect.SizeDelta with { Y = 0 };
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = 0 };
    }
}
