namespace KRT.UI;

/// <summary>A place on the canvas, or beyond its edge, where a slide starts or ends.</summary>
[Flags]
public enum KRTAnchor { Center = 1, Top = 2, Right = 4, Bottom = 8, Left = 16 }
