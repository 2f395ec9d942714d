namespace KRT.UI;

// The bars of multiplayer matches and events, which sit on top of the toolbar.
public abstract partial class KRTUIManager
{
    private readonly List<KRTIBarOnToolbar> barsOnToolbar = [];

    /// <summary>
    /// Registers a bar: it is then resized with the window, follows the toolbar and counts towards the bottom bar's height.
    /// </summary>
    protected void AddBarOnToolbar(KRTIBarOnToolbar argBar)
    {
        barsOnToolbar.Add(argBar);
        FitBar(argBar);
    }

    protected void RemoveBarFromToolbar(KRTIBarOnToolbar argBar) => barsOnToolbar.Remove(argBar);

    /// <summary>Slides a bar to follow the toolbar. Like <see cref="PositionBar"/>, it ignores a bar that has not been created.</summary>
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
