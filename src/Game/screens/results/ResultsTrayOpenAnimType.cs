namespace KRT.UI;

/// <summary>The opening animation of the results screen's cross-promotion tray.</summary>
public enum ResultsTrayOpenAnimType { None, Scroll, Bounce }
