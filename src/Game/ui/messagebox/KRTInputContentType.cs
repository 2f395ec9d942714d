namespace KRT.UI;

/// <summary>The characters allowed in a message box's input field.</summary>
public enum KRTInputContentType { Standard, Alphanumeric, IntegerNumber }
