namespace KRT.UI;

/// <summary>An anchor where a view's slide starts or ends: the centre of the canvas, or beyond one of its edges.</summary>
[Flags]
public enum KRTAnchor { Center = 1, Top = 2, Right = 4, Bottom = 8, Left = 16 }
