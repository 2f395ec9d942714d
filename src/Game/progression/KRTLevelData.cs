namespace KRT.Common;

/// <param name="experiencePointThreshold">What has to be gathered within the level before to reach this one.</param>
public readonly record struct KRTLevelData(uint experiencePointThreshold);
