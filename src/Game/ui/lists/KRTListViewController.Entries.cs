namespace KRT.UI;

// The list's entries. Each layout variant has its own rows, and all share the same models.
public partial class KRTListViewController
{
    public void SetLabelStrings(string argTitle, string argDone) => ForEachLayout(e => e.SetLabelStrings(argTitle, argDone));

    public void ConfigureResetButton(string argTitle, Action argOnPressed) =>
        ForEachLayout(e => e.ConfigureResetButton(argTitle, argOnPressed));

    public void AddEntries(IReadOnlyList<KRTListViewEntryModelBase> argModels) => ForEachLayout(e => e.AddEntries(argModels));

    /// <summary>Visits every model once.</summary>
    public void ForEachEntryModel(Action<KRTListViewEntryModelBase> argAction)
    {
        var seen = new HashSet<KRTListViewEntryModelBase>(ReferenceEqualityComparer.Instance);
        ForEachLayout(e => e.ForEachEntryView(row =>
        {
            if (row.dataModel is { } model && seen.Add(model))
                argAction(model);
        }));
    }

    /// <summary>The rows with this ID in all variants.</summary>
    public List<KRTListViewEntryBase> GetAllListViewEntriesForID(string argID)
    {
        List<KRTListViewEntryBase> found = [];
        ForEachLayout(e => found.AddRange(e.entryViews.Where(row => row.dataModel?.ID == argID)));
        return found;
    }

    public void ForEachEntryWithID(string argID, Action<KRTListViewEntryBase>? argAction)
    {
        if (argAction is not null)
            GetAllListViewEntriesForID(argID).ForEach(argAction);
    }

    public void AddBadgeToEntry(string argID, int argCount = 1) => ForEachEntryWithID(argID, row => row.AddBadgeToButton(argCount));

    public void RemoveBadgeFromEntry(string argID) => ForEachEntryWithID(argID, static row => row.RemoveBadgeFromButton());

    public void UpdateEntrySettingName(string argID, string argName) => ChangeSetting(argID, model => model.name = argName);

    public void UpdateEntrySettingDescription(string argID, string argDescription) =>
        ChangeSetting(argID, model => model.description = argDescription);

    /// <summary>Shows or hides a row.</summary>
    public void ToggleEntrySetting(string argID, bool argActive) => ForEachEntryWithID(argID, row =>
    {
        row.Object.Active = argActive;
        row.Object.Parent?.Get<KRTListViewCollabsibleContainer>()?.RecalculateContainerHeight();
    });

    /// <summary>Refreshes every row from its model.</summary>
    public void Refresh() => ForEachLayout(static e => e.Refresh());

    public void RefreshEntry(string argID) => ChangeSetting(argID, static _ => { });

    public void SetAllHeadersCollapseState(bool argCollapse) => ForEachHeader(null, argCollapse);

    public void CollapseAllHeaders() => SetAllHeadersCollapseState(true);

    public void ExpandAllHeaders() => SetAllHeadersCollapseState(false);

    public void SetHeaderCollapseState(string argID, bool argCollapse) => ForEachHeader(argID, argCollapse);

    private void ChangeSetting(string id, Action<KRTListViewEntryModelSettingBase> change) => ForEachEntryWithID(id, row =>
    {
        if (row.dataModel is not KRTListViewEntryModelSettingBase model)
            return;
        change(model);
        row.Refresh();
    });

    // The model is shared: the first variant's header toggles it, and the others only refresh.
    private void ForEachHeader(string? id, bool collapse) => ForEachLayout(e => e.ForEachEntryView(row =>
    {
        if (row is not KRTListViewEntryViewHeader header ||
            (id is not null && (header.dataModel?.ID != id || !header.dataModel.isCollapsible)))
            return;
        header.SetCollapsibleContainerState(collapse);
        header.Refresh();
    }));
}
