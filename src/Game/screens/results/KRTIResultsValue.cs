namespace KRT.UI;

/// <summary>A value in the results table: <see cref="KRTResultsStaticValue"/> or <see cref="KRTResultsTweenedValue"/>.</summary>
public interface KRTIResultsValue;
