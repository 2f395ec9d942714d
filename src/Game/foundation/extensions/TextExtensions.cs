using System.Text;

namespace KRT.Extensions;

/// <summary>Extensions for labels, most of them for several at once.</summary>
public static class TextExtensions
{
    public static void SetText(this IEnumerable<Label> labels, string text)
    {
        foreach (Label label in labels)
            label.Text = text;
    }

    public static void SetColor(this IEnumerable<Label> labels, Color color)
    {
        foreach (Label label in labels)
            label.Color = color;
    }

    public static void SetFont(this IEnumerable<Label> labels, Font font)
    {
        foreach (Label label in labels)
            label.Font = font;
    }

    /// <summary>Sets the text from a builder without allocating. Only the first 256 characters are used.</summary>
    public static void Set(this Label label, StringBuilder text)
    {
        Span<char> letters = stackalloc char[Math.Min(text.Length, 256)];
        text.CopyTo(0, letters, letters.Length);
        label.Set(letters);
    }

    /// <summary>Sets the shadow color of this label only.</summary>
    public static void SetUnderlayColor(this Label label, Color color) =>
        label.Look = (label.Look ?? new TextLook()) with { Shadow = color };
}
