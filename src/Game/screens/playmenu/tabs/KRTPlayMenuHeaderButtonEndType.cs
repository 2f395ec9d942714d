namespace KRT.UI;

/// <summary>The shape of a tab by its place in the row.</summary>
public enum KRTPlayMenuHeaderButtonEndType { Left, Middle, Right }
