namespace Felt;

/// <summary>The style that tags give to a part of a text.</summary>
internal readonly record struct TextStyle(Font Font, float Scale, Color? Color, bool Underline, int Link);
