namespace KRT.UI;

/// <summary>The frame around the chosen look.</summary>
public class KRTCustomizeSelector : Component
{
    public Sprite? standardSelector;
    public Image border = null!;

    /// <summary>How much larger it is than what it frames.</summary>
    public Vector2 selectorSizeIncrease;

    public void TargetSelection(RectTransform argTarget) => TargetSelectionRow(argTarget, argTarget);

    /// <summary>Frames everything from the first to the last cell of a row.</summary>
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

    /// <summary>Lays something over a row of cells, in front of them.</summary>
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
