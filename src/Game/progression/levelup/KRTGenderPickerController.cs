using KRT.Common;

namespace KRT.UI;

/// <summary>Asks whether titles shall be those of a queen or of a king.</summary>
public partial class KRTGenderPickerController : KRTMultiLayoutUI<KRTGenderPickerElements>, KRTIDimmableView, KRTIPopup
{
    private Action<KRTGender>? genderPickedCallback;

    public KRTBackgroundDimmer bgDim = null!;

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.buttonFemale.Clicked.Add(() => HandleGenderPicked(KRTGender.Female));
            e.buttonImageFemale.Clicked.Add(() => HandleGenderPicked(KRTGender.Female));
            e.buttonMale.Clicked.Add(() => HandleGenderPicked(KRTGender.Male));
            e.buttonImageMale.Clicked.Add(() => HandleGenderPicked(KRTGender.Male));
        });
    }

    public void SetGenderPickedCallback(Action<KRTGender>? argCallback) => genderPickedCallback = argCallback;

    public void HandleGenderPicked(KRTGender argGender) => genderPickedCallback?.Invoke(argGender);

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>The question has to be answered.</summary>
    public virtual bool HandleBackButtonPressed() => true;
}
