using System.Globalization;
using KRT.Common;

namespace KRT.UI;

/// <summary>A row with a name, an optional description and a full-width button.</summary>
public abstract class KRTListViewEntryViewSettingBase<T> : KRTListViewEntryViewBase<T> where T : KRTListViewEntryModelSettingBase
{
    private const string DOT = "•";

    public Label nameLabel = null!;
    public Label? descriptionLabel;
    public KRTLongPressButton button = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        button.Clicked.Add(ListEntryPressed);
        button.onLongPress.Add(ListEntryLongPressed);
    }

    public override void PopulateWithData(KRTListViewEntryModelBase argModel)
    {
        base.PopulateWithData(argModel);
        if (dataModel is not { } model)
            return;
        nameLabel.Text = model.name;
        bool hasDescription = !string.IsNullOrEmpty(model.description);
        if (descriptionLabel is { } label)
        {
            label.Text = model.description ?? "";
            label.Object.Active = hasDescription;
        }
        else if (hasDescription)
        {
            KRTLogger.LogErrorFormat("{0} has no label for a description", Object.Name);
        }
        button.Interactable = model.interactable;
    }

    public override void AddBadgeToButton(int argCount) =>
        KRTBadge.Attach(button)?.SetContent(argCount == 0 ? DOT : argCount.ToString(CultureInfo.InvariantCulture));

    public override void RemoveBadgeFromButton() => KRTBadge.Remove(button);

    protected virtual void ListEntryPressed() => dataModel?.onSelected?.Invoke();

    protected virtual void ListEntryLongPressed() => dataModel?.onLongPressed?.Invoke();
}
