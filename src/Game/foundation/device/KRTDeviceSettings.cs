namespace KRT.Common;

/// <summary>A page of the system's settings.</summary>
public enum KRTDeviceSettings
{
    Program,
    Notifications,
    Developer,
}
