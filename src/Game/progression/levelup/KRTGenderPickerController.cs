using KRT.Common;

namespace KRT.UI;

/// <summary>The popup that asks whether titles use the female or the male form (queen or king).</summary>
public class KRTGenderPickerController : KRTMultiLayoutUI<KRTGenderPickerElements>, KRTIDimmableView, KRTIPopup
{
    private Action<KRTGender>? genderPickedCallback;

    public KRTBackgroundDimmer bgDim = null!;

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    /// <summary>Labels the buttons with the two forms of the player's newest title.</summary>
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        KRTProgressionManager? progression = KRTProgressionManager.instance;
        KRTTitleData? title = progression?.GetNewestTitleForLevel(progression.GetPlayerLevel());
        ForEachLayout(e =>
        {
            e.genderPicked = HandleGenderPicked;
            e.Init();
            if (title is null)
                return;
            e.SetButtonFemaleText(title.femaleTitleID);
            e.SetButtonMaleText(title.maleTitleID);
        });
    }

    public void SetGenderPickedCallback(Action<KRTGender>? argCallback) => genderPickedCallback = argCallback;

    public void HandleGenderPicked(KRTGender argGender)
    {
        genderPickedCallback?.Invoke(argGender);
        KRTUIManager.instance.DismissView(this);
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>The back key is ignored: the player must choose.</summary>
    public virtual bool HandleBackButtonPressed() => true;
}
