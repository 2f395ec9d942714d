namespace KRT.UI;

/// <summary>A results value that is shown as fixed text.</summary>
public sealed record KRTResultsStaticValue(string text) : KRTIResultsValue;
