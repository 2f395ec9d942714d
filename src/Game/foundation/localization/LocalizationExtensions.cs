using System.Globalization;

namespace KRT.Localization;

public static class LocalizationExtensions
{
    /// <summary>Formats the number with the language's thousands separators.</summary>
    public static string ToDelimitedString(this int number) =>
        number.ToString("N0", KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture);

    /// <inheritdoc cref="ToDelimitedString(int)"/>
    public static string ToDelimitedString(this uint number) =>
        number.ToString("N0", KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture);
}
