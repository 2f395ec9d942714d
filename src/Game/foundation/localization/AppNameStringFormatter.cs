using System.Globalization;
using KRT.Localization;

namespace KRT.Loading;

/// <summary>Formats the app's name, which is never translated, into a label's text.</summary>
public static class AppNameStringFormatter
{
    private static string Title => KRTLocalization.GetEnglishString(LocKey.Game.APPTITLE);

    public static void SetFormatedString(Label label, string format) => SetFormatedStringWithAppName(label, format);

    /// <summary>Wraps the name in a decoration, such as rich-text tags, before formatting.</summary>
    public static void SetLongCustomFormattedString(Label label, string format, string decoration) =>
        SetFormattedStringWithCustomDecoratedAppName(label, format, decoration);

    public static void SetFormatedStringWithAppName(Label label, string format) => label.Text = Fill(format, Title);

    public static void SetFormattedStringWithCustomDecoratedAppName(Label label, string format, string decoration) =>
        label.Text = Fill(format, Fill(decoration, Title));

    private static string Fill(string format, string name) => string.Format(CultureInfo.CurrentCulture, format, name);
}
