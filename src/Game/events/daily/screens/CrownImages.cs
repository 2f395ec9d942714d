namespace KRT.UI.DailyChallenges;

/// <summary>The pictures of a won day.</summary>
public enum CrownImages { Crown, JeweledCrown, PerfectCrown, PerfectCrownOnTime }
