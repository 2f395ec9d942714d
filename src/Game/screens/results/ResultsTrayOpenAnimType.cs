namespace KRT.UI;

/// <summary>How the tray of the results screen opens.</summary>
public enum ResultsTrayOpenAnimType { None, Scroll, Bounce }
