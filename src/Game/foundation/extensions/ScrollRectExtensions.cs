namespace KRT.Extensions.EngineUI;

/// <summary>Moves scroll views by code. Positions run from 0 to 1, (0, 1) being the upper left.</summary>
public static class ScrollRectExtensions
{
    public static void ResetToTop(this ScrollView scroll) => scroll.Position = scroll.Position with { Y = 1 };

    public static void ResetToBottom(this ScrollView scroll) => scroll.Position = scroll.Position with { Y = 0 };

    public static void ResetToLeft(this ScrollView scroll) => scroll.Position = scroll.Position with { X = 0 };

    public static void ResetToRight(this ScrollView scroll) => scroll.Position = scroll.Position with { X = 1 };

    public static void ResetToBeginning(this ScrollView scroll) => scroll.Position = new Vector2(0, 1);

    public static void ResetToEnd(this ScrollView scroll) => scroll.Position = new Vector2(1, 0);

    /// <summary>
    /// Where the content has to be anchored to bring an item, moved by an offset in the world, to the middle of the view.
    /// An axis that does not scroll keeps its place.
    /// </summary>
    public static Vector2 GetAnchoredPositionToScrollToItem(this ScrollView scroll, RectTransform item, Vector2 offset = default)
    {
        if (scroll.Content.Live() is not { } content)
            return Vector2.Zero;
        if (!IsInside(scroll, item))
        {
            Log.Error($"You can not auto position the scroll rect ({scroll}) to an item ({item.Object}) that is not a child of the scroll rect.");
            return content.AnchoredPosition;
        }
        RectTransform view = scroll.Viewport.Live() ?? scroll.Rect;
        Vector3 middle = item.ToWorld(new Vector3(item.Area.Center, 0)) + new Vector3(offset, 0);
        Vector3 at = view.ToLocal(middle);
        Vector2 way = view.Area.Center - new Vector2(at.X, at.Y);
        return content.AnchoredPosition + new Vector2(scroll.X ? way.X : 0, scroll.Y ? way.Y : 0);
    }

    /// <summary>Shows an item as near to the middle as the content's ends allow, and gives the content's new place.</summary>
    public static Vector2 AutoPositionToItem(this ScrollView scroll, RectTransform item, Vector2 offset = default)
    {
        Layout.Update();
        if (scroll.Content.Live() is not { } content)
            return Vector2.Zero;
        content.AnchoredPosition = scroll.GetAnchoredPositionToScrollToItem(item, offset);
        scroll.Position = Vector2.Clamp(scroll.Position, Vector2.Zero, Vector2.One);
        return content.AnchoredPosition;
    }

    /// <summary>Whether any part of the item lies within the view.</summary>
    public static bool isItemVisible(this ScrollView scroll, RectTransform item)
    {
        if (item == scroll.Rect)
            return true;
        if (IsInside(scroll, item))
            return scroll.Rect.GetWorldRect().Overlaps(item.GetWorldRect());
        Log.Error($"You can not check for visibility of an item ({item.Object}) that is not a child of the scroll rect ({scroll}).");
        return false;
    }

    private static bool IsInside(ScrollView scroll, RectTransform item)
    {
        SceneObject? at = item.Object.Parent;
        while (at is not null && at != scroll.Object)
            at = at.Parent;
        return at is not null;
    }
}
