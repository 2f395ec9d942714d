/*
 * Shows a title, a description and a done button, and passes clicks on the button to a callback
 * that can be replaced later.
 */
namespace KRT.UI;

/// <summary>The elements of one layout of the text block menu.</summary>
public class KRTTextBlockMenuElements : KRTMultiLayoutElementBase
{
    private Action? onDoneButtonPressed;

    public KRTTextButton doneButton = null!;
    public Label titleLabel = null!;
    public Label descriptionLabel = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        // The lambda reads the field at the time of the click, so a callback set after creation
        // still works, and without one a click does nothing.
        doneButton.Clicked.Add(() => onDoneButtonPressed?.Invoke());
    }

    public void PopulateText(string argTitle, string argDescription)
    {
        titleLabel.Text = argTitle;
        descriptionLabel.Text = argDescription;
    }

    public void SetOnDoneButtonPressed(Action argAction) => onDoneButtonPressed = argAction;
}
