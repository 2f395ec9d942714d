namespace Felt;

/// <summary>How a part of a text differs from the rest.</summary>
internal readonly record struct TextStyle(Font Font, float Scale, Color? Color, bool Underline, int Link);
