namespace KRT.Common;

/// <summary>The form of a title; the numbers are stored.</summary>
public enum KRTGender { Unknown, Female, Male }
