using KRT.Localization;

namespace KRT.Common;

/// <summary>
/// A theme event: a background and a card back for a time of the year. Its start and end days are included, and it may span New Year.
/// </summary>
public sealed class KRTThemeEventSpecification
{
    public enum Month { January = 1, February, March, April, May, June, July, August, September, October, November, December }

    /// <summary>Must be unique: it identifies the theme event in saves.</summary>
    public string title { get; set; } = "";

    public Month startMonth { get; set; }

    public int startDay { get; set; }

    public Month endMonth { get; set; }

    public int endDay { get; set; }

    public int backgroundCustomizationId { get; set; }

    public int cardBackCustomizationId { get; set; }

    /// <summary>The name of the image in the message box that offers the theme.</summary>
    public string messageBoxImage { get; set; } = "";

    /// <summary>The text of the message box; {0} is the app title.</summary>
    public LocString? messageBoxTextKey { get; set; }

    /// <summary>The theme's name in analytics events. If it is empty, those events are not logged.</summary>
    public string messageBoxShowEventName { get; set; } = "";
}
