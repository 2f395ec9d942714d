/*
 * Shows a title, a description, an input field and two buttons whose texts and actions the owner
 * supplies. The UI manager presents it as a view, and Close asks that manager to dismiss it.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>A debug dialog that asks for a text. Its owner reads the input field.</summary>
public class KRTDebugInputDialog : Component, KRTIPresentableUIView
{
    public Label titleText = null!;
    public Label descText = null!;
    public TextField inputField = null!;
    public KRTButton leftButton = null!;
    public KRTButton rightButton = null!;

    public void SetTextAreasText(string argTitle, string argDescription, string argLeft, string argRight)
    {
        titleText.Text = argTitle;
        descText.Text = argDescription;
        SetLabel(leftButton, argLeft);
        SetLabel(rightButton, argRight);

        static void SetLabel(KRTButton button, string text)
        {
            // The label of a KRTButton is optional, so the text is dropped for a button without
            // one.
            if (button.label is { } label)
                label.Text = text;
        }
    }

    /// <summary>
    /// The dialog adds no closing of its own to either button; an action that should end it has to
    /// call Close.
    /// </summary>
    public void SetButtonCallbacks(Action argLeft, Action argRight)
    {
        leftButton.Clicked.Set(argLeft);
        rightButton.Clicked.Set(argRight);
    }

    public void Close() => KRTUIManager.instance.DismissView(this);

    public virtual bool HandleBackButtonPressed()
    {
        // Going back runs neither button action.
        Close();
        return true;
    }

    public virtual KRTPresentationParams? GetPresentationParams() => null;

    public virtual Transform? GetPresentationTarget() => null;

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }
}
