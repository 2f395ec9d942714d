namespace KRT.UI;

// The message box's input field and text links.
public partial class KRTMessageBoxController
{
    /// <summary>Makes links in the main text tappable. The actions are keyed by the IDs in the link tags.</summary>
    public KRTMessageBoxController EnableTouchOnTextLinks(IReadOnlyDictionary<string, Action> actions) =>
        Set(e => e.EnableTouchOnTextLinks(actions));

    /// <summary>Sets the field's content type and a listener for the player's changes.</summary>
    public void SetInputField(KRTInputContentType contentType, Action<string>? onValueChanged) => ForEachField(field =>
    {
        field.Accept = contentType.Filter();
        field.Changed.Add(text =>
        {
            onValueChanged?.Invoke(text);
            ForEachField(other =>
            {
                // Setting the text of the field being edited would move its caret.
                if (other != field)
                    other.Text = text;
            });
        });
    });

    /// <summary>Sets a filter that accepts, replaces or rejects (null) each character.</summary>
    public void SetInputFieldCustomValidation(Func<char, char?> validate) => ForEachField(field => field.Accept = validate);

    public void SetInputFieldActive(bool active) => ForEachField(field => field.Object.Active = active);

    public void SetInputFieldText(string text, bool fireChange = false) => ForEachField(field =>
    {
        field.Text = text;
        if (fireChange)
            field.Changed.Fire(field.Text);
    });

    /// <summary>Sets the text shown while the field is empty.</summary>
    public void SetInputFieldPlaceholder(string text) => ForEachField(field =>
    {
        if (field.Placeholder is Label label)
            label.Text = text;
    });

    public string GetInputFieldText() => currentlyDisplayedElement.inputField.Text;

    public void SetInputFieldCharacterLimit(int limit) => ForEachField(field => field.Limit = limit);

    public void SetInputErrorText(string? text) => ForEachLayout(e =>
    {
        if (e.inputErrorText is not { } label)
            return;
        label.Object.Active = true;
        label.Text = text ?? "";
    });

    public void SetInputErrorTextActive(bool active) => ForEachLayout(e =>
    {
        if (e.inputErrorText is { } label)
            label.Object.Active = active;
    });

    private void ForEachField(Action<TextField> change) => ForEachLayout(e =>
    {
        change(e.inputField);
    });
}
