namespace KRT.Common;

/// <summary>A notification channel: a category of notifications, as the system lists it for the player.</summary>
public sealed record KRTNotificationChannel(string id, string name, string description, bool isSupported = false);
