namespace KRT.UI;

// Boxes in which something is typed, and links within the text.
public partial class KRTMessageBoxController
{
    /// <summary>Makes links in the main text clickable, by the id written in their tags.</summary>
    public KRTMessageBoxController EnableTouchOnTextLinks(IReadOnlyDictionary<string, Action> actions) =>
        Set(e => e.EnableTouchOnTextLinks(actions));

    /// <summary>Prepares the field and hears every change by the player.</summary>
    public void SetInputField(KRTInputContentType contentType, Action<string>? onValueChanged) => ForEachField(field =>
    {
        field.Accept = contentType.Filter();
        field.Changed.Add(text =>
        {
            onValueChanged?.Invoke(text);
            ForEachField(other =>
            {
                // Setting the text would move the caret of the one that is typed in.
                if (other != field)
                    other.Text = text;
            });
        });
    });

    /// <summary>Lets the caller take, exchange or refuse (null) each letter.</summary>
    public void SetInputFieldCustomValidation(Func<char, char?> validate) => ForEachField(field => field.Accept = validate);

    public void SetInputFieldActive(bool active) => ForEachField(field => field.Object.Active = active);

    public void SetInputFieldText(string text, bool fireChange = false) => ForEachField(field =>
    {
        field.Text = text;
        if (fireChange)
            field.Changed.Fire(field.Text);
    });

    /// <summary>What stands in the field until something is typed.</summary>
    public void SetInputFieldPlaceholder(string text) => ForEachField(field =>
    {
        if (field.Placeholder is Label label)
            label.Text = text;
    });

    public string GetInputFieldText() => currentlyDisplayedElement.inputField?.Text ?? "";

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
        if (e.inputField is { } field)
            change(field);
    });
}
