namespace KRT.UI;

/// <summary>
/// The background of a list row. Adjacent rows look like one panel: only the first and last have rounded corners, and a separator line
/// divides each row from the previous one.
/// </summary>
public sealed class KRTListRowSurface : Image
{
    private static readonly Static<Sprite?[]> s_shapes = new(static () =>
        [null, Load("ui/top-40"), Load("ui/bottom-40"), Load("ui/round-40")]);

    /// <summary>The separator line; hidden in the first row.</summary>
    public Graphic? line;

    private RectTransform? _row;

    protected override void OnCreate()
    {
        for (SceneObject? at = Object; at is not null && _row is null; at = at.Parent)
        {
            if (at.Get<KRTListViewEntryBase>() is { } entry)
                _row = entry.Rect;
        }
    }

    protected override void OnLateFrame()
    {
        if (_row.Live()?.Object is not { Parent: { } parent } row)
            return;
        int index = row.Index;
        bool isFirst = !IsNeighbour(parent, index, -1), isLast = !IsNeighbour(parent, index, 1);
        Sprite = s_shapes.Value![(isFirst ? 1 : 0) + (isLast ? 2 : 0)];
        if (line is not null)
            line.Enabled = !isFirst;
    }

    // Skips inactive rows and tests the next active one.
    private static bool IsNeighbour(SceneObject parent, int index, int way)
    {
        for (int i = index + way; i >= 0 && i < parent.Children.Count; i += way)
        {
            SceneObject other = parent.Children[i];
            if (other.Active)
                return other.Get<KRTListViewEntryBase>() is not (null or KRTListViewEntryViewHeader or KRTListViewEntryViewSpacer);
        }
        return false;
    }

    private static Sprite? Load(string name) => Content.Load<Sprite>("art/" + name);
}
