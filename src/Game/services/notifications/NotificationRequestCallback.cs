namespace KRT.Common;

/// <summary>Called with whether the system allows notifications.</summary>
public delegate void NotificationRequestCallback(bool isAllowed);
