namespace KRT.Common;

/// <summary>A progression delta: one gain of experience, with the player's level and experience before and after it.</summary>
/// <param name="startingExp">The experience within the starting level.</param>
/// <param name="endingExp">The experience within the ending level.</param>
public sealed record KRTProgressionDelta(uint expAdded, uint startingLevel, uint startingExp, uint endingLevel, uint endingExp);
