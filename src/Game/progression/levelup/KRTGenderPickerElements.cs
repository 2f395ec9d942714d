using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the gender picker.</summary>
public class KRTGenderPickerElements : KRTMultiLayoutElementBase
{
    public CanvasGroup showHideCanvasGroup = null!;
    public KRTTextButton? buttonFemale;
    public KRTTextButton? buttonImageFemale;
    public KRTTextButton? buttonMale;
    public KRTTextButton? buttonImageMale;
    public LocString defaultLocKeyFemale = new(LocKey.KRT.PROGRESSION_FEMALE);
    public LocString defaultLocKeyMale = new(LocKey.KRT.PROGRESSION_MALE);

    public Action<KRTGender>? genderPicked { get; set; }

    public void Init()
    {
        Connect(buttonFemale, nameof(buttonFemale), GenderFemalePicked);
        Connect(buttonMale, nameof(buttonMale), GenderMalePicked);
        Connect(buttonImageFemale, nameof(buttonImageFemale), GenderFemalePicked);
        Connect(buttonImageMale, nameof(buttonImageMale), GenderMalePicked);
        SetButtonFemaleText(defaultLocKeyFemale);
        SetButtonMaleText(defaultLocKeyMale);
    }

    public void GenderFemalePicked() => genderPicked?.Invoke(KRTGender.Female);

    public void GenderMalePicked() => genderPicked?.Invoke(KRTGender.Male);

    public void SetButtonFemaleText(LocString? argText) => SetButtonText(buttonFemale, argText);

    public void SetButtonMaleText(LocString? argText) => SetButtonText(buttonMale, argText);

    public static void SetButtonText(KRTTextButton? argButton, LocString? argText)
    {
        if (argButton is not null && argText is not null)
            argButton.label.Text = argText.Get();
    }

    private static void Connect(KRTTextButton? button, string name, Action picked)
    {
        if (button is null)
            KRTLogger.LogErrorFormat("[KRTGenderPickerElements]: Reference to {0} Is Missing!", name);
        else
            button.Clicked.Add(picked);
    }
}
