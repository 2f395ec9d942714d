namespace KRT.UI;

/// <summary>The numbered deal selector, which asks for a deal's number. The caller validates the number and starts the deal.</summary>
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

    /// <summary>Sets the input filter and the change callback. Text typed in one layout is copied to all others.</summary>
    public void SetInputField(KRTInputContentType argContentType, Action<string> argOnChanged) => ForEachLayout(e =>
    {
        TextField field = e.inputField;
        field.Accept = argContentType.Filter();
        field.Changed.Add(text =>
        {
            argOnChanged(text);
            ForEachLayout(other =>
            {
                // Skip the field being typed in: setting its text would move the caret.
                TextField twin = other.inputField;
                if (twin != field)
                    twin.Text = text;
            });
        });
    });

    public void SetInputFieldActive(bool argActive) => ForEachLayout(e =>
    {
        e.inputField.Object.Active = argActive;
    });

    public void SetInputFieldText(string argText, bool argRaiseChange) => ForEachLayout(e =>
    {
        TextField field = e.inputField;
        field.Text = argText;
        if (argRaiseChange)
            field.Changed.Fire(field.Text);
    });

    public string GetInputFieldText() => currentlyDisplayedElement.inputField.Text;

    public void SetInputFieldCharacterLimit(int argLimit) => ForEachLayout(e =>
    {
        e.inputField.Limit = argLimit;
    });

    public void SetInputErrorTextActive(bool argActive) => ForEachLayout(e => e.SetInputErrorTextActive(argActive));

    public virtual void ViewWasDismissed() => Object.Destroy();

    /// <summary>Back is ignored: the player must use one of the buttons.</summary>
    public virtual bool HandleBackButtonPressed() => true;
}
