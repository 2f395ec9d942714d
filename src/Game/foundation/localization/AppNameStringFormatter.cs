using System.Globalization;
using KRT.Localization;

namespace KRT.Loading;

/// <summary>Puts the game's name, which no language translates, into a label's text.</summary>
public static class AppNameStringFormatter
{
    private static string Title => KRTLocalization.GetEnglishString(LocKey.Game.APPTITLE);

    public static void SetFormatedString(Label label, string format) =>
        label.Text = string.Format(CultureInfo.CurrentCulture, format, Title);

    /// <summary>The same with the name inside a decoration of its own, such as tags.</summary>
    public static void SetLongCustomFormattedString(Label label, string format, string decoration) =>
        SetFormatedString(label, string.Format(CultureInfo.CurrentCulture, format, decoration));
}
