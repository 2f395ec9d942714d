#pragma warning disable CA1822 // The bodies follow.
using System.Numerics;

namespace Felt;

/// <summary>
/// Text. Tags: color=#RRGGBB, b, u, size=.., link="ID", sprite name="Spades" color=.., in angle brackets and in any letter case;
/// one that is not closed runs to the end, unknown ones print.
/// </summary>
public class Label : Graphic
{
    private string _text = "";

    public string Text { get => _text; set => _text = value; }

    public Font Font { get; set; }

    /// <summary>Of the letters, in units.</summary>
    public float Size { get; set; } = 52;

    /// <summary>With one, text that is too large for its rectangle shrinks, at most to this size.</summary>
    public float MinSize { get; set; }

    public float LineHeight { get; set; } = 1.35f;

    public TextLook? Look { get; set; }

    public Align Align { get; set; }

    /// <summary>Room kept free inside the rectangle: left, bottom, right, top.</summary>
    public Vector4 Margin { get; set; }

    /// <summary>Whether long lines go on in the next one.</summary>
    public bool Wrap { get; set; } = true;

    /// <summary>Prints tags as they stand: for names that people typed.</summary>
    public bool Raw { get; set; }

    /// <summary>Where the letters are painted, in this object's space.</summary>
    public Rect Ink => default;

    /// <summary>Like <see cref="Text"/>, without garbage. Does nothing when the text is the same.</summary>
    public void Set(ReadOnlySpan<char> text) { }

    /// <summary>The height that the text needs when it is this wide.</summary>
    public float HeightAt(float width) => 0;

    /// <summary>The id of the link at a place in pixels from the window's lower left.</summary>
    public string? LinkAt(Vector2 screenPoint) => null;
}
