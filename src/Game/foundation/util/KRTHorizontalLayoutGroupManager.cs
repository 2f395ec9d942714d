namespace KRT;

/// <summary>
/// A horizontal layout that divides its width equally among its active children. It manages only the children present at creation, whose
/// anchors and pivots must be at its left edge.
/// </summary>
public sealed class KRTHorizontalLayoutGroupManager : Component
{
    private readonly List<KRTHorizontalLayoutElement> layoutElements = [];

    /// <summary>Lays out the active cells again.</summary>
    public void UpdateUI(KRTHorizontalLayoutElement? element)
    {
        int shown = 0;
        foreach (KRTHorizontalLayoutElement cell in layoutElements)
            shown += IsShown(cell) ? 1 : 0;
        float width = Rect.Width / shown, x = 0;
        foreach (KRTHorizontalLayoutElement cell in layoutElements)
        {
            if (!IsShown(cell))
                continue;
            cell.Rect.AnchoredPosition = cell.Rect.AnchoredPosition with { X = x };
            cell.Rect.SizeDelta = cell.Rect.SizeDelta with { X = width };
            x += width;
        }
    }

    protected override void OnCreate()
    {
        foreach (SceneObject child in Object.Children)
            layoutElements.Add(child.Add<KRTHorizontalLayoutElement>());
    }

    protected override void OnStart()
    {
        foreach (KRTHorizontalLayoutElement cell in layoutElements)
            cell.SetLayoutManager(this);
        UpdateUI(null);
    }

    protected override void OnRectChanged()
    {
        if (Object.Parent is { Active: true })
            UpdateUI(null);
    }

    // The cell's own active flag, so that a hidden row still lays out its cells.
    private static bool IsShown(KRTHorizontalLayoutElement cell) => cell.IsAlive && cell.Object.Active;
}
