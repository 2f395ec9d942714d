/*
 * Edits the text of a focused field and draws its caret and selection. Type takes the frame's
 * strokes and sends characters to Insert and other keys to Press. Insert and Delete replace the
 * selected range, collapse caret and mark to one index, refresh the label through ShowText and
 * fire Changed last. ShowCaret places both images and needs a live label and the focus; HideCaret
 * destroys them, and the next ShowCaret makes new ones.
 */
using System.Numerics;

namespace Felt;

// The caret and the mark are indices from 0 to the text's length. The selection lies between them.
public partial class TextField
{
    private const double Blink = 0.53;

    private int _caret, _mark;
    /// <summary>
    /// Negative infinity keeps the very first press from counting as a double press.
    /// </summary>
    private double _pressedAt = double.NegativeInfinity, _movedAt;
    private Image? _caretLine, _selection;
    /// <summary>
    /// The label's margin without scrolling; ScrollTo adds the scroll to it afresh each time.
    /// </summary>
    private Vector4 _margin;
    private float _scroll;

    private (int From, int To) Selected => (Math.Min(_caret, _mark), Math.Max(_caret, _mark));

    private void Type()
    {
        ReadOnlySpan<Stroke> strokes = Input.Strokes;
        // The focus is checked before each stroke, because Enter, Escape or a Changed listener can
        // remove it; the remaining strokes are then dropped.
        for (int i = 0; i < strokes.Length && IsFocused; i++)
        {
            if (strokes[i].Text is { } text)
                Insert(text);
            else
                Press(strokes[i].Key, strokes[i].Modifiers);
        }
        // Time counts from the last caret change, so the caret stays lit for 0.53 seconds after it
        // moves, then is dark for as long.
        if (IsFocused && _caretLine.Live() is { } line)
            line.Enabled = (Time.Seconds - _movedAt) % (2 * Blink) < Blink;
    }

    private void Press(Key key, KeyModifiers modifiers)
    {
        bool shift = (modifiers & KeyModifiers.Shift) != 0, control = (modifiers & KeyModifiers.Control) != 0;
        var (from, to) = Selected;
        switch (key)
        {
            // Without Shift, an arrow key collapses a selection to its edge instead of moving on:
            // with 2 to 5 selected, Left goes to 2 and Right to 5.
            case Key.Left: MoveTo(from < to && !shift ? from : control ? WordEnd(_caret, -1) : Next(_caret, -1), shift); break;
            case Key.Right: MoveTo(from < to && !shift ? to : control ? WordEnd(_caret, 1) : Next(_caret, 1), shift); break;
            case Key.Home or Key.Up: MoveTo(0, shift); break;
            case Key.End or Key.Down: MoveTo(_text.Length, shift); break;
            case Key.Backspace: Delete(control ? WordEnd(_caret, -1) : Next(_caret, -1)); break;
            case Key.Delete: Delete(control ? WordEnd(_caret, 1) : Next(_caret, 1)); break;
            case Key.A when control: (_mark, _caret) = (0, _text.Length); ShowCaret(); break;
            case Key.C when control: Copy(); break;
            // Passing the caret itself means that nothing is deleted when nothing is selected.
            case Key.X when control: Copy(); Delete(_caret); break;
            case Key.V when control: Insert(Engine.Host.Platform.PasteText() ?? ""); break;
            case Key.Escape or Key.Back: Unfocus(); break;
            case Key.Enter:
                // The focus goes first, so an Entered listener can focus a field and it stays
                // focused.
                Unfocus();
                Entered.Fire(_text);
                break;
        }
    }

    private void Copy()
    {
        var (from, to) = Selected;
        if (from < to)
            Engine.Host.Platform.CopyText(_text[from..to]);
    }

    private void MoveTo(int index, bool selects)
    {
        _caret = index;
        if (!selects)
            _mark = index;
        ShowCaret();
    }

    // Deletes the selection or, without one, the text between the caret and another index.
    private void Delete(int other)
    {
        var (from, to) = Selected;
        if (from == to)
            (from, to) = (Math.Min(_caret, other), Math.Max(_caret, other));
        if (from == to)
            return;
        _text = _text.Remove(from, to - from);
        _caret = _mark = from;
        ShowText();
        Changed.Fire(_text);
    }

    private void Insert(string text)
    {
        var (from, to) = Selected;
        // Selected characters are about to be replaced, so they count as room: a limit of 10 with
        // 8 characters, 3 of them selected, leaves 5. Text already over the limit gives a negative
        // room, and nothing is inserted.
        int room = Limit > 0 ? Limit - (_text.Length - (to - from)) : int.MaxValue;
        var taken = new System.Text.StringBuilder();
        foreach (char c in text)
        {
            if (taken.Length >= room)
                break;
            if (!char.IsControl(c) && (Accept is null ? c : Accept(c)) is { } kept)
                taken.Append(kept);
        }
        // Never keep half of a surrogate pair.
        if (taken.Length > 0 && char.IsHighSurrogate(taken[^1]))
            taken.Length--;
        if (taken.Length == 0)
            return;
        _text = string.Concat(_text.AsSpan(0, from), taken.ToString(), _text.AsSpan(to));
        _caret = _mark = from + taken.Length;
        ShowText();
        Changed.Fire(_text);
    }

    /// <summary>
    /// Steps over a surrogate pair as one character: with a pair at 1 and 2, going right from 1
    /// gives 3 and going left from 3 gives 1.
    /// </summary>
    private int Next(int index, int way)
    {
        int next = Math.Clamp(index + way, 0, _text.Length);
        return next > 0 && next < _text.Length && char.IsLowSurrogate(_text[next]) ? next + way : next;
    }

    // The next word boundary in this direction, after skipping any separators.
    private int WordEnd(int index, int way)
    {
        // Looks at the character that the next step would cross, which is before the index when
        // going left. In "ab, cd", going right from 2 ends at 6 and going left from 4 ends at 0.
        bool Letter(int i) => char.IsLetterOrDigit(_text[way < 0 ? i - 1 : i]);
        int end = way < 0 ? 0 : _text.Length;
        while (index != end && !Letter(index))
            index += way;
        while (index != end && Letter(index))
            index += way;
        return index;
    }

    private int IndexAt(Vector2 screen)
    {
        if (_label.Live() is not { } label)
            return _text.Length;
        float x = label.Rect.ToLocal(new Vector3(Window.ToWorld(screen), 0)).X;
        int best = 0;
        // At the end of the text Next would return the same index forever, so the last step adds 1
        // to leave the loop.
        for (int i = 0; i <= _text.Length; i = i < _text.Length ? Next(i, 1) : i + 1)
        {
            if (MathF.Abs(label.CaretAt(i) - x) < MathF.Abs(label.CaretAt(best) - x))
                best = i;
        }
        return best;
    }

    private void ShowText()
    {
        if (_placeholder.Live() is { } placeholder)
            placeholder.Enabled = _text.Length == 0;
        if (_label.Live() is not { } label)
            return;
        label.Text = _text;
        if (IsFocused)
            ShowCaret();
    }

    private void ShowCaret()
    {
        _movedAt = Time.Seconds;
        if (_label.Live() is not { } label || !IsFocused)
            return;
        // Scrolling comes first, because it shifts the label's content and with it the positions
        // that CaretAt returns below.
        float x = ScrollTo(label);
        float height = label.Size * 1.2f, middle = label.Rect.Area.Center.Y + (_margin.Y - _margin.W) / 2;
        _selection = Place(_selection, "selection", label, 0);
        _caretLine = Place(_caretLine, "caret", label, int.MaxValue);
        var (from, to) = Selected;
        float left = label.CaretAt(from), right = label.CaretAt(to);
        _selection.Color = new Color(0.14f, 0.39f, 0.69f, 0.3f);
        SetArea(_selection, left, middle, right - left, height);
        _caretLine.Color = label.Color;
        SetArea(_caretLine, x - 2, middle, 4, height);
        _caretLine.Enabled = true;
        Rect spot = _caretLine.Rect.WorldArea();
        Input.EnterText(on: true, Felt.Rect.Between(Window.ToScreen(spot.Min), Window.ToScreen(spot.Max)));
    }

    // Keeps the caret visible when the text is longer than the field.
    private float ScrollTo(Label label)
    {
        Rect area = label.Rect.Area;
        float low = area.X + _margin.X, high = area.Right - _margin.Z - 4, x = label.CaretAt(_caret);
        bool fits = label.CaretAt(_text.Length) - label.CaretAt(0) <= high - low;
        // Text that fits cancels any earlier scroll. Otherwise the shift is just enough to bring
        // the caret to the nearer edge: with high at 200 and the caret at 230 it is -30.
        float way = fits ? -_scroll : x < low ? low - x : x > high ? high - x : 0;
        if (way == 0)
            return x;
        _scroll += way;
        // Opposite changes on the left and right move the text without changing the width it has.
        label.Margin = _margin + new Vector4(_scroll, 0, -_scroll, 0);
        if (Object.Get<Mask>() is null)
            Object.Add<Mask>();
        return label.CaretAt(_caret);
    }

    private void HideCaret()
    {
        _selection.Live()?.Object.Destroy();
        _caretLine.Live()?.Object.Destroy();
        _selection = _caretLine = null;
    }

    private static Image Place(Image? known, string name, Label label, int index)
    {
        if (known.Live() is { } there)
            return there;
        // Caret and selection are children of the label, so that they move with it.
        var made = new SceneObject(name, label.Object) { Index = index };
        made.Add<LayoutElement>(static e => e.Ignore = true);
        return made.Add<Image>(static i => i.Hit = false);
    }

    private static void SetArea(Image image, float x, float middle, float width, float height)
    {
        RectTransform rect = image.Rect, label = image.Object.Parent!.Rect;
        rect.Pivot = new Vector2(0, 0.5f);
        // Anchored at the label's pivot, the image can take positions in the label's local space
        // directly. Its own pivot makes x its left edge and middle its vertical center.
        rect.AnchorMin = rect.AnchorMax = label.Pivot;
        rect.AnchoredPosition = new Vector2(x, middle);
        rect.SizeDelta = new Vector2(width, height);
    }
}
