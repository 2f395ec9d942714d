/*
 * Shows the share of winning deals as a slider and a text, and passes the player's input on
 * through two callbacks. A slider change updates the text first and then reaches the callback;
 * SetSettingValue sets both from outside.
 */
using KRT.Loading;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the winning deals setting menu.</summary>
public class KRTWinningDealsSettingMenuElements : KRTMultiLayoutElementBase
{
    private const float ZERO_TOLERANCE = 0.0001f;

    private Action? onDoneButtonPressed;
    private Action<float>? onSliderValueChanged;

    public KRTTextButton doneButton = null!;
    public Label currentValueLabel = null!;
    public Label descriptionLabel = null!;
    public Label? descriptionLabelLowerSection;

    [Unbound("Our slider has no star.")]
    public Image? starContainer;

    public Slider slider = null!;

    public void SetSettingValue(float argValue)
    {
        UpdateCurrentValueLabel(argValue);
        // This can raise Changed, so showing a value may also send it to the callback.
        slider.Value = argValue;
    }

    public void SetOnSliderValueChanged(Action<float> argAction) => onSliderValueChanged = argAction;

    public void SetOnDoneButtonPressed(Action argAction) => onDoneButtonPressed = argAction;

    public void UpdateCurrentValueLabel(float argValue)
    {
        // Rounds to a whole percent for the text only; the callback gets the exact value. For
        // example, 0.254 shows as 25, while 0.004 rounds to 0 and shows the "select each time"
        // text.
        float percent = MathF.Round(argValue, 2) * 100;
        bool isSelectEachTime = percent < ZERO_TOLERANCE;
        currentValueLabel.Text = isSelectEachTime
            ? KRTLocalization.Get(LocKey.KRT.WINNING_DEALS_SETTING_SELECT_EACH_TIME)
            : KRTLocalization.Get(LocKey.KRT.WINNING_DEALS_SETTING_PERCENTAGE, percent);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The field is read at the time of the click, so the callback may be set or replaced after
        // creation.
        doneButton.Clicked.Add(() => onDoneButtonPressed?.Invoke());
        slider.Changed.Add(OnSliderValueChanged);
        if (descriptionLabelLowerSection is { } lower)
            lower.Text = KRTLocalization.Get(LocKey.KRT.AA_WINNING_DEALS_SETTING_DESCRIPTION);
        if (starContainer is { } star)
            star.Color = Color.Clear;
        AppNameStringFormatter.SetFormatedString(descriptionLabel, KRTLocalization.Get(LocKey.KRT.AA_WINNING_DEALS_SETTING_DESCRIPTION_1));
    }

    private void OnSliderValueChanged(float argValue)
    {
        UpdateCurrentValueLabel(argValue);
        onSliderValueChanged?.Invoke(argValue);
    }
}
