using System.Numerics;

namespace Felt;

/// <summary>
/// A single-line text field with caret, selection and clipboard. Only text fields take the keyboard focus; a focused one takes all keys.
/// </summary>
public partial class TextField : Control, IClick, IDrag
{
    private static readonly Static<TextField> s_focused = new();

    private string _text = "";
    private Label? _label;
    private Graphic? _placeholder;

    /// <summary>Setting it does not fire <see cref="Changed"/>.</summary>
    public string Text
    {
        get => _text;
        set
        {
            _text = value ?? "";
            _caret = _mark = _text.Length;
            ShowText();
        }
    }

    /// <summary>The maximum number of characters, or 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Filters each typed character: returns the character to insert, or null to reject it.</summary>
    public Func<char, char?>? Accept { get; set; }

    /// <summary>The label that shows the text.</summary>
    public Label? Label
    {
        get => _label;
        set
        {
            _label = value;
            if (value is null)
                return;
            (value.Raw, value.Wrap) = (true, false);
            _margin = value.Margin;
            ShowText();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public Graphic? Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            ShowText();
        }
    }

    public bool IsFocused => s_focused.Value == this;

    /// <summary>Fires when typing, deleting or pasting has changed the text.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Fires when Enter was pressed, after the field has lost the focus.</summary>
    public Signal<string> Entered { get; } = new();

    /// <summary>Fires with true when the field gains the focus and with false when it loses it.</summary>
    public Signal<bool> FocusChanged { get; } = new();

    public override bool ShowsHandAt(Vector2 position) => false;

    public void Focus()
    {
        if (IsFocused || !IsUsable)
            return;
        s_focused.Value?.Unfocus();
        s_focused.Value = this;
        _caret = _mark = _text.Length;
        ShowCaret();
        FocusChanged.Fire(true);
    }

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        s_focused.Value = null;
        Input.EnterText(false);
        _mark = _caret;
        HideCaret();
        FocusChanged.Fire(false);
    }

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        if (!IsUsable)
            return;
        bool again = IsFocused && Time.Seconds - _pressedAt < 0.35;
        Focus();
        _pressedAt = Time.Seconds;
        _caret = IndexAt(e.Position);
        if (again)
            (_mark, _caret) = (WordEnd(_caret, -1), WordEnd(_caret, 1));
        else if ((Input.Modifiers & KeyModifiers.Shift) == 0)
            _mark = _caret;
        ShowCaret();
    }

    public virtual void OnClick(PointerEvent e) { }

    public virtual void OnBeginDrag(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsFocused)
            return;
        _caret = IndexAt(e.Position);
        ShowCaret();
    }

    public virtual void OnEndDrag(PointerEvent e) { }

    /// <summary>A press outside the focused field removes its focus.</summary>
    internal static void PressedOn(SceneObject? hit)
    {
        if (s_focused.Value is { } focused && hit?.Above<TextField>() != focused)
            focused.Unfocus();
    }

    /// <summary>Passes this frame's key strokes to the focused field.</summary>
    internal static void StepFocused()
    {
        if (s_focused.Value is not { } focused)
            return;
        if (!focused.IsUsable)
            focused.Unfocus();
        else
            focused.Type();
    }
}
