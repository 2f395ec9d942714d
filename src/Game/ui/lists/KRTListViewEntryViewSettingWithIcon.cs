namespace KRT.UI;

/// <summary>A row with an icon in a frame; both are hidden for models without one.</summary>
public abstract class KRTListViewEntryViewSettingWithIcon<T> : KRTListViewEntryViewSettingBase<T>
    where T : KRTListViewEntryModelSettingWithIcon
{
    public KRTHotSwapImage icon = null!;

    public override void PopulateWithData(KRTListViewEntryModelBase argModel)
    {
        base.PopulateWithData(argModel);
        if (dataModel is { } model)
            SetIcon(model.iconImageIndex);
    }

    public void SetIcon(int argIndex)
    {
        if (icon.Object.Parent is not { } frame)
            return;
        frame.Active = argIndex >= 0;
        if (argIndex >= 0)
            icon.SwapTo(argIndex);
    }
}
