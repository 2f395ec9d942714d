namespace KRT.UI;

/// <summary>The selector: the border around the selected design.</summary>
public class KRTCustomizeSelector : Component
{
    public Sprite? standardSelector;
    public Image border = null!;

    /// <summary>How much larger the selector is than its target.</summary>
    public Vector2 selectorSizeIncrease;

    public void TargetSelection(RectTransform argTarget) => TargetSelectionRow(argTarget, argTarget);

    /// <summary>Surrounds a row, from its first cell to its last.</summary>
    public void TargetSelectionRow(RectTransform argFirst, RectTransform argLast)
    {
        SetCorrectSelectorBorder();
        Frame(Rect, argFirst, argLast, selectorSizeIncrease);
    }

    public void SetCorrectSelectorBorder()
    {
        if (standardSelector is not null)
            border.Sprite = standardSelector;
    }

    /// <summary>Sizes and positions a rectangle to cover a row of cells, and moves it in front of them.</summary>
    internal static void Frame(RectTransform frame, RectTransform first, RectTransform last, Vector2 increase)
    {
        Vector2 low = first.LowOffset, high = last.HighOffset;
        frame.SetSize(new Vector2(Math.Abs(high.X - low.X), Math.Abs(high.Y - low.Y)) + increase);
        frame.Position = (Middle(first) + Middle(last)) / 2;
        if (frame.Object.Parent is { } parent)
            frame.Object.Index = parent.Children.Count - 1;
    }

    private static Vector3 Middle(RectTransform cell) => cell.ToWorld(new Vector3(cell.Area.Center, 0));
}
