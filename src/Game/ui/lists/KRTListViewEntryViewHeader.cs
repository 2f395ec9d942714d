namespace KRT.UI;

/// <summary>A header row. A tap collapses or expands the rows up to the next header.</summary>
public class KRTListViewEntryViewHeader : KRTListViewEntryViewBase<KRTListViewEntryModelHeader>
{
    private const float CONTAINER_INDENT_PHONE = 50, CONTAINER_INDENT_TABLET = 25;

    private KRTListViewCollabsibleContainer? collabsibleContainer;

    public Label headerLabel = null!;
    public RectTransform arrow = null!;
    public KRTLongPressButton button = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        button.Clicked.Add(ToggleCollapsibleContainer);
    }

    public override void PopulateWithData(KRTListViewEntryModelBase argModel)
    {
        base.PopulateWithData(argModel);
        if (dataModel is not { } model)
            return;
        headerLabel.Text = model.header;
        arrow.Object.Active = model.isCollapsible;
        button.Interactable = model.isCollapsible;
        SetContainerState(argCollapse: model.isCollapsed, argInstant: true);
    }

    public void SetContainerState(bool argCollapse, bool argInstant)
    {
        if (collabsibleContainer is { isTweenInProgress: true })
            return;
        collabsibleContainer ??= GatherRows();
        if (collabsibleContainer is not { } container || (argInstant && container.isCollapsed == argCollapse))
            return;
        if (argCollapse)
            container.Collapse(argInstant);
        else
            container.Expand(argInstant);
    }

    public void SetCollapsibleContainerState(bool argCollapse)
    {
        if (dataModel is { isCollapsible: true } model && model.isCollapsed != argCollapse)
            ToggleCollapsibleContainer();
    }

    public void ToggleCollapsibleContainer()
    {
        if (collabsibleContainer is { isTweenInProgress: true } || dataModel is not { isCollapsible: true } model)
            return;
        model.isCollapsed = !model.isCollapsed;
        SetContainerState(argCollapse: model.isCollapsed, argInstant: false);
        model.collapsibleStatusChanged?.Invoke(model.isCollapsed);
    }

    /// <summary>Moves the rows up to the next header into a collapsible container, and indents them.</summary>
    private KRTListViewCollabsibleContainer? GatherRows()
    {
        if (Object.Above<KRTListViewElements>() is not { } list)
            return null;
        List<KRTListViewEntryBase> rows =
        [
            .. list.entryViews.SkipWhile(row => row != this).Skip(1).TakeWhile(static row => row is not KRTListViewEntryViewHeader),
        ];
        var box = new SceneObject($"{dataModel!.header}_Collapsible_Container", Object.Parent) { Index = Object.Index + 1 };
        box.Add<Column>();
        box.Add<LayoutElement>(static element => (element.PreferredHeight, element.FlexibleWidth) = (0, 1));
        box.Add<CanvasGroup>();
        box.Add<Mask>();
        float indent = KRTUIManager.instance.isTablet ? CONTAINER_INDENT_TABLET : CONTAINER_INDENT_PHONE;
        foreach (KRTListViewEntryBase row in rows)
        {
            row.Object.SetParent(box, keepWorld: false);
            foreach (SceneObject child in row.Object.Children)
            {
                if (child.Get<Row>() is { } line)
                    line.Pad += new Vector4(indent, 0, 0, 0);
            }
            // The separator line begins where the text does.
            if (row.Object.Below<KRTListRowSurface>(inactive: true) is { line.Rect: { } separator })
            {
                separator.SizeDelta -= new Vector2(indent, 0);
                separator.AnchoredPosition += new Vector2(indent / 2, 0);
            }
        }
        return box.Add<KRTListViewCollabsibleContainer>(container => (container.arrow, container.listView) = (arrow, list));
    }
}
