namespace KRT.UI;

/// <summary>The sign on a toast; the place between is free.</summary>
public enum ToastImages { DailyChallenge = 0, None = 2 }
