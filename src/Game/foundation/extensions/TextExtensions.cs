namespace KRT.Extensions;

/// <summary>Changes several labels alike.</summary>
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

    /// <summary>The colour of the shadow under this label alone.</summary>
    public static void SetUnderlayColor(this Label label, Color color) => label.Look = (label.Look ?? new TextLook()) with { Shadow = color };
}
