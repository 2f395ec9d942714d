using KRT.Localization;

namespace KRT.Loading;

/// <summary>
/// Shows the next loading screen hint at each start. The hints come from the previous run's ad params (remote configuration) and are in
/// English only.
/// </summary>
public sealed class KRTTextHintsLoader : Component
{
    public const string HintsTextKey = "Hints", CurrentHintIndexKey = "Hint_Index", AdParamsHintKey = "Hints";
    public const char HintDelimiter = '{';

    private string[] hints = [];
    private int hintIndex;
    private Label? textComponent;

    public bool isShowingHint => textComponent is { Enabled: true };

    public void ShowHintIfAble()
    {
        if (hints.Length == 0 || !KRTLocalization.IsLanguageEnglish())
        {
            HideHint();
            return;
        }
        if (hintIndex < 0 || hintIndex >= hints.Length)
            hintIndex = 0;
        textComponent!.Text = hints[hintIndex];
        // A consent popup may have hidden the label.
        textComponent.Enabled = true;
        Preferences.Set(CurrentHintIndexKey, ++hintIndex);
    }

    public void HideHint()
    {
        if (textComponent is not null)
            textComponent.Enabled = false;
    }

    /// <param name="margins">Left, bottom, right, top.</param>
    public void SetHintTextSize(float size, Vector4 margins)
    {
        if (textComponent is null)
            return;
        textComponent.Size = size;
        textComponent.Margin = margins;
    }

    protected override void OnCreate()
    {
        textComponent = Object.Get<Label>();
        if (!KRTLocalization.IsLanguageEnglish())
        {
            HideHint();
            return;
        }
        hintIndex = Preferences.Get(CurrentHintIndexKey, 0);
        if (Preferences.Has(HintsTextKey))
            hints = Preferences.Get(HintsTextKey, "").Split(HintDelimiter);
    }
}
