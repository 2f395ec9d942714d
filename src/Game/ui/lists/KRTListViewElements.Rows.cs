using KRT.Common;
using KRT.Extensions.EngineUI;

namespace KRT.UI;

public partial class KRTListViewElements
{
    private readonly List<KRTListViewEntryBase> _entryViews = [];
    private Dictionary<Type, Template>? viewTemplatesByType;
    private RectTransform? attachedHeaderUI;

    /// <summary>The rows in the order of their models.</summary>
    public IReadOnlyList<KRTListViewEntryBase> entryViews => _entryViews;

    public RectTransform GetHeaderTransform => headerArea;

    protected override void OnCreate()
    {
        base.OnCreate();
        KRTGameManagerBase.instance.FrameRateLimiterObserveScrollRect(_scrollRect);
    }

    protected override void OnEnable() => Refresh();

    public void SetDoneButtonCallback(Action argAction) => doneButton.Clicked.Add(argAction);

    /// <summary>Calls back only if the content is taller than the viewport, since other lists cannot scroll.</summary>
    public void SetScrollRectValueChangedCallback(Action<Vector2> argAction) => _scrollRect.Changed.Add(() =>
    {
        if (_scrollRect is { Content: { } content, Viewport: { } viewport } && content.Height > viewport.Height)
            argAction(_scrollRect.Position);
    });

    public void ResetScrollRect() => _scrollRect.ResetToTop();

    public void SetLabelStrings(string argTitle, string argDone)
    {
        titleLabel.Text = argTitle;
        doneButtonLabel.Text = argDone;
    }

    public void ConfigureResetButton(string argTitle, Action argOnPressed)
    {
        if (resetButton is not { } button)
            return;
        button.Object.Active = true;
        button.label.Text = argTitle;
        button.Clicked.Add(argOnPressed);
    }

    /// <summary>Creates all rows before populating any, because a header collects the rows that follow it.</summary>
    public void AddEntries(IReadOnlyList<KRTListViewEntryModelBase> argModels)
    {
        viewTemplatesByType ??= MapTemplates();
        _entryViews.Clear();
        var rows = new List<(KRTListViewEntryBase Row, KRTListViewEntryModelBase Model)>(argModels.Count);
        foreach (KRTListViewEntryModelBase model in argModels)
        {
            if (!viewTemplatesByType.TryGetValue(model.viewType, out Template? template))
            {
                KRTLogger.LogErrorFormat("There is no template for rows of type {0}", model.viewType.Name);
                continue;
            }
            KRTListViewEntryBase row = template.Create<KRTListViewEntryBase>(_scrollRect.Content!.Object);
            _entryViews.Add(row);
            rows.Add((row, model));
        }
        foreach ((KRTListViewEntryBase row, KRTListViewEntryModelBase model) in rows)
            row.PopulateWithData(model);
    }

    public void Refresh()
    {
        foreach (KRTListViewEntryBase row in _entryViews)
            row.Refresh();
    }

    public void ForEachEntryView(Action<KRTListViewEntryBase>? argAction)
    {
        if (argAction is not null)
            _entryViews.ForEach(argAction);
    }

    /// <summary>Attaches an element below the title. Does nothing if one is attached already.</summary>
    public void AttachUIAtBottomOfHeader(RectTransform argUI)
    {
        if (attachedHeaderUI.Live() is not null)
            return;
        attachedHeaderUI = argUI;
        argUI.Object.SetParent(headerArea.Object, keepWorld: false);
        argUI.Object.Index = headerArea.Object.Children.Count - 2;
        MoveHeaderBackground(argUI.Height);
    }

    public void DetatchHeaderUI()
    {
        if (attachedHeaderUI.Live() is not { } attached)
            return;
        attachedHeaderUI = null;
        attached.Object.SetParent(null, keepWorld: false);
        MoveHeaderBackground(0);
    }

    public void OnBannerAdShown() => FitBelowHeader();

    public void OnBannerAdHidden() => FitBelowHeader();

    public void SetHeaderLabelMinHeight(float argHeight)
    {
        if (headerLabelLayoutElement is { } element)
            element.MinHeight = argHeight;
    }

    public void SetHeaderBackgroundHeight(float argHeight)
    {
        if (headerBackground is not { } background)
            return;
        background.SetHeight(KRTUIManager.instance.safeAreaTopOffset + argHeight);
        // The list begins where the header's background ends.
        scrollArea.HighOffset = scrollArea.HighOffset with { Y = -background.Height };
    }

    private void FitBelowHeader()
    {
        if (!isCovering)
            return;
        Layout.Update();
        scrollArea.HighOffset = scrollArea.HighOffset with { Y = -headerArea.Height };
    }

    private void MoveHeaderBackground(float height)
    {
        if (headerBackground is { } background && layoutType.IsDeviceMatch(KRTLayout.LayoutDevices.Phone))
            background.AnchoredPosition = background.AnchoredPosition with { Y = height };
    }

    private Dictionary<Type, Template> MapTemplates()
    {
        var templates = new Dictionary<Type, Template>();
        foreach (Template template in viewElementTemplates)
        {
            if (template.Class is { } type && !templates.TryAdd(type, template))
                KRTLogger.LogErrorFormat("There is more than one template for rows of type {0}", type.Name);
        }
        return templates;
    }
}
