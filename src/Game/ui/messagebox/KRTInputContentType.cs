namespace KRT.UI;

/// <summary>What may be typed into a box's field.</summary>
public enum KRTInputContentType { Standard, Alphanumeric, IntegerNumber }
