namespace KRT.Extensions.EngineUI;

/// <summary>Scrolls a scroll view from code. Positions run from 0 to 1, with (0, 1) at the upper left.</summary>
public static class ScrollRectExtensions
{
    private static readonly Vector2 SCROLL_RECT_TOP_LEFT = new(0, 1), SCROLL_RECT_BOTTOM_RIGHT = new(1, 0);

    public enum ScrollToItemDirection { Both, Horizontal, Vertical }

    public static void ResetToTop(this ScrollView scroll) => scroll.Position = scroll.Position with { Y = 1 };

    public static void ResetToBottom(this ScrollView scroll) => scroll.Position = scroll.Position with { Y = 0 };

    public static void ResetToLeft(this ScrollView scroll) => scroll.Position = scroll.Position with { X = 0 };

    public static void ResetToRight(this ScrollView scroll) => scroll.Position = scroll.Position with { X = 1 };

    public static void ResetToBeginning(this ScrollView scroll) => scroll.Position = SCROLL_RECT_TOP_LEFT;

    public static void ResetToEnd(this ScrollView scroll) => scroll.Position = SCROLL_RECT_BOTTOM_RIGHT;

    /// <summary>The content's anchored position that brings an item into view; 0 on an axis that does not scroll.</summary>
    /// <param name="useViewportSize">
    /// If true, the item's pivot is centred in the viewport; otherwise it sits half the item's size below the top.
    /// </param>
    /// <param name="offset">Added to the item's pivot, in world units.</param>
    public static Vector2 GetAnchoredPositionToScrollToItem(
        this ScrollView scroll, RectTransform item, bool useViewportSize, Vector2 offset)
    {
        if (item == scroll.Rect)
        {
            Log.Error("You can not auto position the scroll rect to itself!\n" +
                $"Scroll Rect: {scroll.Object.Name}\nTarget Item:D {item.Object.Name}");
            return Vector2.Zero;
        }
        if (!IsInside(scroll, item))
        {
            Log.Error($"You can not auto position the scroll rect ({scroll.Object.Name}) to an item ({item.Object.Name}) " +
                "that is not a child of the scroll rect.");
        }
        Vector3 toContent = scroll.Rect.ToLocal(scroll.Content!.Position) - scroll.Rect.ToLocal(item.Position + new Vector3(offset, 0));
        Vector2 size = useViewportSize ? (scroll.Viewport.Live() ?? scroll.Rect).Size : item.Size;
        Vector2 position = new Vector2(toContent.X, toContent.Y) - size / 2;
        return new Vector2(scroll.Y && !scroll.X ? 0 : position.X, scroll.X && !scroll.Y ? 0 : position.Y);
    }

    public static Vector2 AutoPositionToItem(this ScrollView scroll, RectTransform item) =>
        scroll.AutoPositionToItem(item, useViewportSize: false, Vector2.Zero);

    /// <summary>Scrolls to an item, clamped to the content's ends, and returns the content's new anchored position.</summary>
    public static Vector2 AutoPositionToItem(this ScrollView scroll, RectTransform item, bool useViewportSize, Vector2 offset)
    {
        Layout.Update();
        RectTransform content = scroll.Content!;
        content.AnchoredPosition = scroll.GetAnchoredPositionToScrollToItem(item, useViewportSize, offset);
        scroll.Position = Vector2.Clamp(scroll.Position, Vector2.Zero, Vector2.One);
        return content.AnchoredPosition;
    }

    /// <summary>Whether any part of the item lies within the view.</summary>
    public static bool isItemVisible(this ScrollView scroll, RectTransform item)
    {
        if (item == scroll.Rect)
        {
            Log.Warning($"Scroll rect checking visibility of itself!\nScroll Rect: {scroll.Object.Name}\nTarget Item:D {item.Object.Name}");
            return true;
        }
        if (IsInside(scroll, item))
            return scroll.Rect.GetWorldRect().Overlaps(item.GetWorldRect());
        Log.Error($"You can not check for visibility of an item ({item.Object.Name}) " +
            $"that is not a child of the scroll rect ({scroll.Object.Name}).");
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
