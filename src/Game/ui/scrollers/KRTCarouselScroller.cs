/*
 * Feeds a list view from a delegate and lets that delegate restyle the visible cells by their
 * distance from the middle. Setting carouselDelegate connects the list's callbacks and reloads it;
 * from then on each scroll change, jump step and end of a drag calls DecorateActiveCells. Snapping
 * is off at rest: the end of a drag or a wheel turn switches it on, and the end of the snap
 * switches it off. A jump is a separate tween, which a drag, a wheel turn, another jump or
 * disabling cancels.
 */
using KRT.Animations;

namespace KRT.UI;

/// <summary>A carousel: a row of cells with the middle one highlighted. After a drag or a wheel turn it snaps to a cell.</summary>
public class KRTCarouselScroller : ListView, IClick
{
    private KRTICarouselScrollerDelegate? _delegate;
    private KRTGenericTweener? _jump;

    /// <summary>
    /// True only during a timed jump, not while the list snaps.
    /// </summary>
    public bool IsTweening => _jump is not null;

    public Action? onDragEndedAction { get; set; }

    public Action<PointerEvent>? onPointerClickAction { get; set; }

    public KRTICarouselScrollerDelegate? carouselDelegate
    {
        get => _delegate;
        set
        {
            _delegate = value;
            Count = value is null ? null : value.GetNumberOfCells;
            Size = value is null ? null : value.GetCellViewSize;
            Cell = value is null ? null : value.GetCellView;
            // Comes last, because the reload needs the new callbacks. A null delegate clears all
            // three of them.
            Reload();
        }
    }

    protected override void OnCreate()
    {
        Snap = false;
        base.OnCreate();
        Snapped.Add(OnSnapTweenEnded);
        Changed.Add(DecorateActiveCells);
    }

    protected override void OnDisable()
    {
        StopJump();
        base.OnDisable();
    }

    /// <summary>Scrolls a cell to the middle, at once if the time is 0. The callback runs after each step of the tween.</summary>
    public void JumpToDataIndex(int argIndex, float argTime, KRTTweenerBase.TweenEasing argEasing, Action? argOnStep)
    {
        StopJump();
        Stop();
        // The way is measured once, at the start, and the steps share it out.
        float way = WayToCell(argIndex), done = 0;
        if (argTime <= 0)
        {
            Step(1);
            return;
        }
        _jump = new KRTGenericTweener(Step, argTime, 0, argEasing, () => _jump = null);
        _jump.Start();

        void Step(float factor)
        {
            // The factor is the total progress, so only the part since the last step is scrolled.
            // For a way of 300, factors of 0.25 and 0.6 scroll 75 and then 105, and a final 1
            // brings the sum to 300.
            ScrollBy(way * (factor - done));
            done = factor;
            DecorateActiveCells();
            argOnStep?.Invoke();
        }
    }

    public void RefreshActiveCells()
    {
        Reload();
        DecorateActiveCells();
    }

    public virtual void DecorateActiveCells()
    {
        if (_delegate is not { } decorator)
            return;
        for (int i = 0; i < Visible.Count; i++)
        {
            (int index, SceneObject cell) = Visible[i];
            decorator.DecorateCellView(this, cell, CalculateElementDistance(cell.Transform), index, i);
        }
    }

    public virtual float CalculateElementDistance(Transform argElement)
    {
        // The distance is a share of half the view along the scroll axis: with a view 800 wide, a
        // cell 100 from the middle gives 0.25, and one 600 away is capped at 1.
        Vector2 half = View.Size / 2;
        Vector3 place = Transform.ToLocal(argElement.Position);
        float way = X ? MathF.Abs(place.X) / half.X : MathF.Abs(place.Y) / half.Y;
        return Math.Min(1, way);
    }

    protected virtual void OnSnapTweenEnded() => Snap = false;

    public override void OnBeginDrag(PointerEvent e)
    {
        StopJump();
        // Snapping stays off while the pointer holds the list, so that it does not pull against
        // the drag.
        Snap = false;
        base.OnBeginDrag(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        Snap = true;
        base.OnEndDrag(e);
        DecorateActiveCells();
        onDragEndedAction?.Invoke();
    }

    public override void OnWheel(PointerEvent e)
    {
        StopJump();
        Snap = true;
        base.OnWheel(e);
    }

    public virtual void OnClick(PointerEvent e) => onPointerClickAction?.Invoke(e);

    private void StopJump()
    {
        // Leaves the list where it is. The completion callback does not run, so the field is
        // cleared here.
        _jump?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        _jump = null;
    }
}
