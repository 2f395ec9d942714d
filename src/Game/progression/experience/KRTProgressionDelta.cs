namespace KRT.Common;

/// <summary>One gain of experience: where the player stood before it and where after.</summary>
/// <param name="startingExp">Within the starting level.</param>
/// <param name="endingExp">Within the ending level.</param>
public sealed record KRTProgressionDelta(uint expAdded, uint startingLevel, uint startingExp, uint endingLevel, uint endingExp);
