namespace KRT.UI.DailyChallenges;

/// <summary>The crown images of a completed day.</summary>
public enum CrownImages { Crown, JeweledCrown, PerfectCrown, PerfectCrownOnTime }
