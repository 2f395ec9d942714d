namespace KRT.Social;

/// <summary>The definition of an achievement: its id and target value.</summary>
/// <param name="smallIsBetter">If true, the target is a maximum instead of a minimum.</param>
public readonly record struct KRTSocialAchievementDefinition(string achievementID, int achievementTarget, bool smallIsBetter = false);
