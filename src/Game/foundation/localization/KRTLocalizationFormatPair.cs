using System.Globalization;

namespace KRT.Localization;

/// <summary>A value and the format string with which to display it.</summary>
public sealed class KRTLocalizationFormatPair(object? targetObject, string formatString)
{
    public readonly object? targetObject = targetObject;
    public readonly string formatString = formatString;

    public override string ToString() =>
        string.Format(KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture, formatString, targetObject);
}
