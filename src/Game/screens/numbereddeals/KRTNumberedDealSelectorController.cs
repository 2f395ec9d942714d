namespace KRT.UI;

/// <summary>Asks for the number of a deal. What a good number is, and what it starts, is the opener's matter.</summary>
public class KRTNumberedDealSelectorController : KRTMultiLayoutUI<KRTNumberedDealSelectorElements>, KRTIDimmableView
{
    public KRTBackgroundDimmer _dimmer = null!;
    public bool _onlyDimTablet = true;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => _onlyDimTablet;

    public void SetBodyText(string argText) => ForEachLayout(e => e.windowTextString.Text = argText);

    public void UpdateSolvedDealTextValueText(string argText) => ForEachLayout(e => e.UpdateSolvedDealTextValue(argText));

    public void SetDealButtonListener(Action argAction) => ForEachLayout(e => e.buttonDeal.Clicked.Add(argAction));

    public void SetCancelButtonListener(Action argAction) => ForEachLayout(e => e.buttonCancel.Clicked.Add(argAction));

    public void SetDealButtonInteractable(bool argEnabled) => ForEachLayout(e => e.buttonDeal.Interactable = argEnabled);

    public void HandleButtonCancelClicked() => KRTUIManager.instance.DismissView(this);

    /// <summary>Says what may be typed and who hears of it. What is typed in one variant stands in all of them.</summary>
    public void SetInputField(KRTInputContentType argContentType, Action<string> argOnChanged) => ForEachLayout(e =>
    {
        if (e.inputField is not { } field)
            return;
        field.Accept = argContentType.Filter();
        field.Changed.Add(text =>
        {
            argOnChanged(text);
            ForEachLayout(other =>
            {
                // Setting the text would move the caret of the one that is typed in.
                if (other.inputField is { } twin && twin != field)
                    twin.Text = text;
            });
        });
    });

    public void SetInputFieldActive(bool argActive) => ForEachLayout(e =>
    {
        if (e.inputField is { } field)
            field.Object.Active = argActive;
    });

    public void SetInputFieldText(string argText, bool argRaiseChange) => ForEachLayout(e =>
    {
        if (e.inputField is not { } field)
            return;
        field.Text = argText;
        if (argRaiseChange)
            field.Changed.Fire(field.Text);
    });

    public string GetInputFieldText() => currentlyDisplayedElement.inputField?.Text ?? "";

    public void SetInputFieldCharacterLimit(int argLimit) => ForEachLayout(e =>
    {
        if (e.inputField is { } field)
            field.Limit = argLimit;
    });

    public void SetInputErrorTextActive(bool argActive) => ForEachLayout(e => e.SetInputErrorTextActive(argActive));

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>The question wants an answer.</summary>
    public virtual bool HandleBackButtonPressed() => true;
}
