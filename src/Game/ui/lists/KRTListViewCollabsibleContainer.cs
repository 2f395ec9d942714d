using KRT.Animations;

namespace KRT.UI;

/// <summary>The collapsible container of the rows below a header. It collapses by tweening its height.</summary>
public class KRTListViewCollabsibleContainer : Component
{
    private const float COLLAPSE_TWEEN_DURATION = 0.3f;

    private static readonly Vector3 ARROW_EXPANDED = Vector3.Zero, ARROW_COLLAPSED = new(0, 0, 180);

    private LayoutElement layoutElement = null!;
    private CanvasGroup canvasGroup = null!;

    public RectTransform arrow = null!;
    public KRTListViewElements listView = null!;

    public bool isTweenInProgress { get; private set; }

    /// <summary>Null until the first collapse or expansion.</summary>
    public bool? isCollapsed { get; private set; }

    protected override void OnCreate()
    {
        layoutElement = Object.Get<LayoutElement>()!;
        canvasGroup = Object.Get<CanvasGroup>()!;
    }

    /// <summary>The height that the active rows need.</summary>
    public float GetContainerHeight()
    {
        float height = 0;
        foreach (SceneObject row in Object.Children)
        {
            if (!row.Active)
                continue;
            Measure wanted = Layout.Measure(row.Rect, Axis.Y);
            height += Math.Max(wanted.Minimum, wanted.Preferred);
        }
        return height;
    }

    public void Expand(bool argInstant)
    {
        isCollapsed = false;
        if (argInstant)
        {
            Apply(1);
            return;
        }
        // The list grows away from the nearer edge, so that the tapped header stays visible.
        if (listView._scrollRect is { Content: { } content, Viewport: { } viewport } && content.Height > viewport.Height)
        {
            bool isAbove = Rect.Position.Y > viewport.Position.Y;
            content.SetPivot(new Vector2(0.5f, isAbove ? 0 : 1), keepPlace: true);
        }
        Animate(0, 1);
    }

    public void Collapse(bool argInstant)
    {
        isCollapsed = true;
        if (argInstant)
            Apply(0);
        else
            Animate(1, 0);
    }

    /// <summary>Call after rows have been shown or hidden.</summary>
    public void RecalculateContainerHeight()
    {
        if (isCollapsed == false && !isTweenInProgress)
            Apply(1);
    }

    private void Animate(float from, float to)
    {
        isTweenInProgress = true;
        canvasGroup.Interactable = to > 0;
        float height = GetContainerHeight();
        new KRTGenericTweener(
            (float factor) => Show(float.Lerp(from, to, factor), height),
            COLLAPSE_TWEEN_DURATION, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
            {
                isTweenInProgress = false;
                Apply(to);
            }).Start();
    }

    private void Apply(float open)
    {
        canvasGroup.Interactable = open > 0;
        Show(open, 0);
        // When expanded the height is automatic, so that it follows changes of the rows' texts.
        layoutElement.PreferredHeight = open > 0 ? -1 : 0;
        layoutElement.MinHeight = open > 0 ? -1 : 0;
        listView._scrollRect.Content?.SetPivot(new Vector2(0.5f, 1), keepPlace: true);
    }

    private void Show(float open, float height)
    {
        canvasGroup.Alpha = open;
        arrow.LocalAngles = Vector3.Lerp(ARROW_COLLAPSED, ARROW_EXPANDED, open);
        layoutElement.MinHeight = layoutElement.PreferredHeight = height * open;
    }
}
