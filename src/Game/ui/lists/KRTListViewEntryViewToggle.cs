using KRT.Audio;

namespace KRT.UI;

/// <summary>A toggle row. It has both a switch and a radio button; the model selects which is shown.</summary>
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

    /// <summary>A tap anywhere on the row flips its toggle.</summary>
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
        // A radio button turns off only when another one is selected.
        if (model.displayAsRadioButton && !argIsOn)
            PopulateWithData(model);
        if (model.getCheckBoxValue?.Invoke() == argIsOn)
            return;
        model.setCheckBoxValue?.Invoke(argIsOn);
        KRTCoreAudioHooks.instance.defaultSettingChangedSound.PlayNullCheck();
    }

    private void OnToggleChanged(Toggle toggle, bool isOn)
    {
        if (toggle == (dataModel is { displayAsRadioButton: true } ? radioCheckBox : checkBox))
            OnCheckBoxValueChanged(isOn);
    }
}
