namespace KRT.UI;

/// <summary>The icon of a toast. The value 1 is unused.</summary>
public enum ToastImages { DailyChallenge = 0, None = 2 }
