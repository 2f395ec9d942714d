namespace KRT.Common;

/// <summary>Hears whether the system allows notifications.</summary>
public delegate void NotificationRequestCallback(bool isAllowed);
