/*
 * Compares what the user types with the expected code and enables the confirm buttons only on a
 * match. Typed text goes to OnInputUpdated, which updates this layout and has parentController
 * copy the text to the others through TakeInput. The controller sets parentController when the
 * view is about to be shown, and both input and buttons depend on it.
 */
using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>One layout of the confirmation view.</summary>
public class KRTUserDataRightsConfirmationElements : KRTMultiLayoutElementBase
{
    private string _expected = "";
    private Action? _onConfirmed, _onCancelled;

    public Label titleText = null!, mainText = null!, codeText = null!;
    public TextField inputField = null!;
    public KRTTextButton copyConfirmButton = null!, deleteConfirmButton = null!, cancelButton = null!;

    public KRTUserDataRightsConfirmationController parentController { get; set; } = null!;

    protected override void OnCreate()
    {
        inputField.Changed.Add(OnInputUpdated);
        cancelButton.Clicked.Add(OnCancelButtonClicked);
    }

    public void SetConfirmationCode(string code, bool digitsOnly)
    {
        inputField.Accept = (digitsOnly ? KRTInputContentType.IntegerNumber : KRTInputContentType.Standard).Filter();
        // The input can be no longer than the code, so a generated code of 8 digits allows 8
        // characters.
        inputField.Limit = code.Length;
        codeText.Text = _expected = code;
    }

    public void SetCopyConfirmButton(Action? onConfirmed) => SetConfirmButton(copyConfirmButton, onConfirmed);

    public void SetDeleteConfirmButton(string label, Action? onConfirmed)
    {
        deleteConfirmButton.label.Text = label;
        SetConfirmButton(deleteConfirmButton, onConfirmed);
    }

    public void SetCancelAction(Action onCancelled) => _onCancelled = onCancelled;

    public void OnInputUpdated(string text)
    {
        UpdateButtons(text);
        parentController.CopyInput(this, text);
    }

    public void OnConfirmationButtonClicked()
    {
        // The callback runs before Dismiss, while the view has not yet been told to close.
        _onConfirmed?.Invoke();
        parentController.Dismiss();
    }

    public void OnCancelButtonClicked()
    {
        _onCancelled?.Invoke();
        parentController.Dismiss();
    }

    internal void TakeInput(string text)
    {
        inputField.Text = text;
        // Updates the buttons directly instead of through OnInputUpdated, which would send the
        // text back to the controller.
        UpdateButtons(text);
    }

    private void SetConfirmButton(KRTTextButton button, Action? onConfirmed)
    {
        // Copy and delete share this one callback, so the last one set counts for both buttons.
        // The button starts disabled and waits for the next input to be checked.
        _onConfirmed = onConfirmed;
        button.Object.Active = true;
        button.Interactable = false;
        button.Clicked.Set(OnConfirmationButtonClicked);
    }

    /// <summary>
    /// Ignores case, so "abc" matches "ABC".
    /// </summary>
    private void UpdateButtons(string text) =>
        copyConfirmButton.Interactable = deleteConfirmButton.Interactable = text.Equals(_expected, StringComparison.OrdinalIgnoreCase);
}
