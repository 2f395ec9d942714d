/*
 * Fills one layout of the message box and connects its taps to callbacks. The controller calls
 * these setters on its layout variants, so that they hold the same content. The setters for the
 * optional parts return early on null or empty input and otherwise activate the element that they
 * fill. The two buttons and the text link share one tap handler, which can dismiss the box, while
 * links inside the main text are looked up by their position in a separate table of actions.
 */
namespace KRT.UI;

public partial class KRTMessageBoxElements : IClick, IHandPointer
{
    private Dictionary<string, Action>? textLinkActions;
    private bool dismissOnTextLinkClick = true;

    /// <summary>
    /// Read at the moment of a tap, not when the button is set, so it can be changed before or
    /// after SetButton1.
    /// </summary>
    public bool dismissOnButton1Click { get; set; } = true;

    public bool dismissOnButton2Click { get; set; } = true;

    /// <summary>
    /// The controller asks only its first layout for this. That is enough because the listener it
    /// installs copies a change of one toggle to the others.
    /// </summary>
    public bool IsChecked => checkBoxToggle.On;

    public Label GetMainTextObject() => mainText;

    public void Initialize() => mainImage.Object.Active = false;

    public void SetTitle(string text) => titleText.Text = text;

    /// <summary>
    /// Null or empty text leaves the label as it was. The layout pass at the end has an effect only
    /// while the object is active in the tree, so the controller runs it again when the box is
    /// about to be shown.
    /// </summary>
    public void SetMainText(string text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        mainText.Object.Active = true;
        mainText.Text = text;
        PerformTextLayout();
    }

    public void SetSecondaryText(string boldText, string greyText)
    {
        if (string.IsNullOrEmpty(boldText) || string.IsNullOrEmpty(greyText))
            return;
        Fill(secondaryTextBold, boldText);
        Fill(secondaryTextGrey, greyText);
        if (secondaryTextGroup is { } group)
            group.Active = true;

        static void Fill(Label? label, string text)
        {
            // Both labels are nullable, so a layout without one of them still shows the other.
            if (label is null)
                return;
            label.Object.Active = true;
            label.Text = text;
        }
    }

    public void SetImage(Sprite? sprite)
    {
        // Null changes nothing, so the image that Initialize has hidden stays hidden until a real
        // sprite arrives.
        if (sprite is null)
            return;
        mainImage.Object.Active = true;
        mainImage.Sprite = sprite;
    }

    public void SetCheckBox(string label, bool isChecked)
    {
        if (string.IsNullOrEmpty(label))
            return;
        checkBoxToggle.Object.Active = true;
        checkBoxText.Text = label;
        checkBoxToggle.On = isChecked;
    }

    public void SetCheckBoxOnValueChangedListener(Action<bool> listener) => checkBoxToggle.Changed.Set(listener);

    public void SetCheckBoxChecked(bool isChecked) => checkBoxToggle.On = isChecked;

    public void SetTextLink(string text, Action? action, Color color)
    {
        if (string.IsNullOrEmpty(text))
            return;
        textLinkGroup.Active = true;
        textLinkText.Text = text;
        textLinkText.Color = color;
        Bind(textLinkButton, () => dismissOnTextLinkClick, action);
    }

    public void SetDismissOnTextLinkClick(bool dismiss) => dismissOnTextLinkClick = dismiss;

    public void SetButton1(string label, Action? action, KRTMessageBoxButtonStyle style) =>
        SetButton(button1, label, style, () => dismissOnButton1Click, action);

    public void SetButton2(string label, Action? action, KRTMessageBoxButtonStyle style) =>
        SetButton(button2, label, style, () => dismissOnButton2Click, action);

    public void EnableTouchOnTextLinks(IReadOnlyDictionary<string, Action> actions)
    {
        // An empty set keeps the actions of an earlier call. The copy below throws if two keys
        // differ only in case, because they collide under its comparer.
        if (actions.Count == 0)
            return;
        // Ignores case, so that links still work in a text converted to upper case.
        textLinkActions = new Dictionary<string, Action>(actions, StringComparer.OrdinalIgnoreCase);
        mainText.Hit = true;
    }

    /// <summary>Gives the main text the height it needs, up to the maximum; beyond that the text shrinks.</summary>
    public void PerformTextLayout()
    {
        // Without a layout element there is nothing to limit, and an inactive object is skipped.
        if (mainTextMaxHeightLayoutElement is not { } element || !Object.ActiveInTree)
            return;
        // Removes the limit left by an earlier pass, so that the text is measured afresh. With a
        // maximum of 1 or less, the method ends here and the text stays unlimited.
        element.MinHeight = element.PreferredHeight = -1;
        if (mainTextMaxHeight <= 1)
            return;
        // The label's width must be current before its height at that width is measured. With a
        // maximum of 300, a text that needs 420 gets 300, and one that needs 200 keeps the cleared
        // values.
        Layout.Update();
        // MinHeight is set too, because a label's own minimum is the height of its whole text.
        if (mainText.HeightAt(mainText.Rect.Width) > mainTextMaxHeight)
            element.MinHeight = element.PreferredHeight = mainTextMaxHeight;
    }

    /// <summary>
    /// Uses the same lookup as OnClick, so the hand appears only over links that have an action.
    /// </summary>
    public bool ShowsHandAt(Vector2 position) =>
        textLinkActions is not null && mainText.LinkAt(position) is { } link && textLinkActions.ContainsKey(link);

    /// <summary>
    /// Runs the link's action without dismissing the box, unlike a tap on a button or on the text
    /// link.
    /// </summary>
    public virtual void OnClick(PointerEvent e)
    {
        if (textLinkActions is not null && mainText.LinkAt(e.Position) is { } link && textLinkActions.TryGetValue(link, out Action? action))
            action();
    }

    private void SetButton(KRTTextButton button, string label, KRTMessageBoxButtonStyle style, Func<bool> dismisses, Action? action)
    {
        // A button without a label is not activated, and its handler is not bound.
        if (string.IsNullOrEmpty(label))
            return;
        button.Object.Active = true;
        if (button.Object.Get<Image>() is { } image)
            image.Sprite = style.sprite;
        button.label.Text = label;
        button.label.Color = style.textColor;
        button.label.Look = style.textMaterial;
        Bind(button, dismisses, action);
    }

    // Dismisses before running the callback, which may open another message box.
    private void Bind(Button button, Func<bool> dismisses, Action? action)
    {
        button.Clicked.Set(() =>
        {
            // Evaluated on each tap, so the current dismiss flag counts. If no controller is found
            // above this object, the callback still runs.
            if (dismisses())
                Object.Above<KRTMessageBoxController>()?.Dismiss();
            action?.Invoke();
        });
    }
}
