namespace KRT.Social;

/// <summary>What has to be reached for an achievement.</summary>
/// <param name="smallIsBetter">The target is the most that counts, not the least.</param>
public readonly record struct KRTSocialAchievementDefinition(string achievementID, int achievementTarget, bool smallIsBetter = false);
