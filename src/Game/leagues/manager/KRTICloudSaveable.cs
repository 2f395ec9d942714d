namespace KRT.Common;

/// <summary>Marks what is kept with the player rather than with the computer.</summary>
public interface KRTICloudSaveable;
