namespace KRT;

/// <summary>
/// Shares a row's width equally among the children that are shown. They are those that the row had when it was made; their anchors and
/// pivots lie at its left edge.
/// </summary>
public sealed class KRTHorizontalLayoutGroupManager : Component
{
    private readonly List<KRTHorizontalLayoutElement> layoutElements = [];

    /// <summary>Places the cells anew; with all of them hidden they stay as they are.</summary>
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

    // The own flag: a hidden row still keeps its cells' places.
    private static bool IsShown(KRTHorizontalLayoutElement cell) => cell.IsAlive && cell.Object.Active;
}
