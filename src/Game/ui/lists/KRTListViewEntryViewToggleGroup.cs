/*
 * Ties a settings row to a toggle group: populating reads the model's selection, and a change in
 * the group goes back through the model's setter.
 */
using KRT.Audio;

namespace KRT.UI;

/// <summary>A toggle group row with two or three options.</summary>
public class KRTListViewEntryViewToggleGroup : KRTListViewEntryViewSettingWithIcon<KRTListViewEntryModelToggleGroup>
{
    public KRTToggleGroup toggleGroup = null!;

    public override void PopulateWithData(KRTListViewEntryModelBase argModel)
    {
        base.PopulateWithData(argModel);
        if (dataModel is not { } model)
            return;
        int selection = model.getSelection?.Invoke() ?? 0;
        if (toggleGroup.IsInitialized)
        {
            // An initialized group keeps its options and callback, so a repeat population only
            // moves the selection.
            toggleGroup.SetToggleActive(selection);
            return;
        }
        toggleGroup.Populate(model.multiSelectionOptions, selection);
        toggleGroup.onSelectionChanged = OnMultiSelectionValueChanged;
    }

    protected virtual void OnMultiSelectionValueChanged(int argIndex)
    {
        // A value the model already holds ends here, with neither a write nor a sound.
        if (dataModel is not { } model || model.getSelection?.Invoke() == argIndex)
            return;
        model.setSelection?.Invoke(argIndex);
        KRTCoreAudioHooks.instance.defaultSettingChangedSound.PlayNullCheck();
    }
}
