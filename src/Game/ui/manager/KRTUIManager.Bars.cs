namespace KRT.UI;

// The bars of races and events, which stand on the toolbar.
public abstract partial class KRTUIManager
{
    private readonly List<KRTIBarOnToolbar> barsOnToolbar = [];

    /// <summary>From now on the bar is fitted to the window, follows the toolbar and counts in the height of the bottom bar.</summary>
    protected void AddBarOnToolbar(KRTIBarOnToolbar argBar)
    {
        barsOnToolbar.Add(argBar);
        FitBar(argBar);
    }

    protected void RemoveBarFromToolbar(KRTIBarOnToolbar argBar) => barsOnToolbar.Remove(argBar);

    /// <summary>Slides a bar to where the toolbar now is. One that has not been made is passed over, here and below.</summary>
    protected void ToggleBar(KRTIBarOnToolbar? argBar)
    {
        if (argBar is null)
            return;
        argBar.toggleTravelDistance = GetToolBarToggleTravelDistance();
        argBar.FollowToolbar(toolBar!.IsToolbarShowing());
    }

    protected void PositionBar(KRTIBarOnToolbar? argBar)
    {
        if (argBar is not null)
            argBar.StandOnToolbar(toolBar!.GetHeight());
    }

    private void FitBar(KRTIBarOnToolbar bar)
    {
        bar.toggleTravelDistance = GetToolBarToggleTravelDistance();
        bar.HandleScreenSizeChanged(currentLayout);
        PositionBar(bar);
    }

    private float GetHeightOfBars()
    {
        float height = 0;
        foreach (KRTIBarOnToolbar bar in barsOnToolbar)
            height += bar.GetReservedHeight();
        return height;
    }

    private bool IsScreenPointBlockedByBars(Vector2 point)
    {
        foreach (KRTIBarOnToolbar bar in barsOnToolbar)
        {
            if (bar.BlocksScreenPoint(point))
                return true;
        }
        return false;
    }
}
