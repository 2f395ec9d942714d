namespace KRT.UI;

/// <summary>A value that stands there as it is.</summary>
public sealed record KRTResultsStaticValue(string text) : KRTIResultsValue;
