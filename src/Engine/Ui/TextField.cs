#pragma warning disable CA1822 // The bodies follow.
namespace Felt;

/// <summary>A line of text to type. Only text fields take the keyboard; a focused one takes all keys.</summary>
public class TextField : Control, IClick
{
    private static readonly Static<TextField> s_focused = new();

    private string _text = "";

    /// <summary>Setting it does not fire <see cref="Changed"/>.</summary>
    public string Text { get => _text; set => _text = value; }

    /// <summary>The most characters, or 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Takes each typed character, turned into another one or refused with null.</summary>
    public Func<char, char?>? Accept { get; set; }

    /// <summary>Shows the text.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while nothing stands in the field.</summary>
    public Graphic? Placeholder { get; set; }

    public bool IsFocused => s_focused.Value == this;

    /// <summary>Typing, deleting or pasting changed the text.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Enter was pressed.</summary>
    public Signal<string> Entered { get; } = new();

    public void Focus() { }

    public void Unfocus() { }

    public virtual void OnClick(PointerEvent e) { }

    internal static void PressedOn(SceneObject? hit) { }
}
