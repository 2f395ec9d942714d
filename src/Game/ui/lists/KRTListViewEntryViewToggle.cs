using KRT.Audio;

namespace KRT.UI;

/// <summary>A row with a switch and a radio button, of which the model shows one.</summary>
public class KRTListViewEntryViewToggle : KRTListViewEntryViewSettingWithIcon<KRTListViewEntryModelToggle>
{
    public Toggle checkBox = null!;
    public Toggle radioCheckBox = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        checkBox.Changed.Add(isOn => OnToggleChanged(checkBox, isOn));
        radioCheckBox.Changed.Add(isOn => OnToggleChanged(radioCheckBox, isOn));
    }

    public override void PopulateWithData(KRTListViewEntryModelBase argModel)
    {
        base.PopulateWithData(argModel);
        if (dataModel is not { } model)
            return;
        bool isOn = model.getCheckBoxValue?.Invoke() ?? false;
        checkBox.SetSilently(isOn);
        radioCheckBox.SetSilently(isOn);
        checkBox.Object.Active = !model.displayAsRadioButton;
        radioCheckBox.Object.Active = model.displayAsRadioButton;
    }

    /// <summary>A click anywhere on the row turns its switch.</summary>
    protected override void ListEntryPressed()
    {
        if (dataModel is { } model)
            (model.displayAsRadioButton ? radioCheckBox : checkBox).On ^= true;
    }

    protected override void ListEntryLongPressed() { }

    protected virtual void OnCheckBoxValueChanged(bool argIsOn)
    {
        if (dataModel is not { } model)
            return;
        // A radio button goes out only when another one is chosen.
        if (model.displayAsRadioButton && !argIsOn)
            PopulateWithData(model);
        if (model.getCheckBoxValue?.Invoke() == argIsOn)
            return;
        model.setCheckBoxValue?.Invoke(argIsOn);
        KRTCoreAudioHooks.instance?.defaultSettingChangedSound.PlayNullCheck();
    }

    private void OnToggleChanged(Toggle toggle, bool isOn)
    {
        if (toggle == (dataModel is { displayAsRadioButton: true } ? radioCheckBox : checkBox))
            OnCheckBoxValueChanged(isOn);
    }
}
