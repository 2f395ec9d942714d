namespace KRT.Common;

/// <summary>Marks saved data that belongs to the player rather than to the device.</summary>
public interface KRTICloudSaveable;
