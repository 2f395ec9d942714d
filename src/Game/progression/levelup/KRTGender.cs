namespace KRT.Common;

/// <summary>Whose titles the player bears.</summary>
public enum KRTGender { Neutral, Female, Male }
