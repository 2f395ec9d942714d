using KRT.Animations;

namespace KRT.UI;

/// <summary>A value that counts up from nothing.</summary>
public sealed record KRTResultsTweenedValue(float targetValue, KRTNumericLabelTweener.ValueFormatter valueFormatter) : KRTIResultsValue;
