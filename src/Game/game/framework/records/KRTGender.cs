namespace KRT.Common;

/// <summary>The grammatical gender of a title. The numeric values are saved.</summary>
public enum KRTGender { Unknown, Female, Male }
