using KRT.Animations;

namespace KRT.UI;

/// <summary>A results value that counts up from zero.</summary>
public sealed record KRTResultsTweenedValue(float targetValue, KRTNumericLabelTweener.ValueFormatter valueFormatter) : KRTIResultsValue;
