namespace KRT.UI;

/// <summary>A tab's position in the row, which decides its shape.</summary>
public enum KRTPlayMenuHeaderButtonEndType { Left, Middle, Right }
