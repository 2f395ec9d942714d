using KRT.Localization;

namespace KRT.Common;

/// <summary>A cloth and a card back for a time of the year. Both days belong to it; it may run over the turn of the year.</summary>
public sealed class KRTThemeEventSpecification
{
    public enum Month { January = 1, February, March, April, May, June, July, August, September, October, November, December }

    /// <summary>Unique; a save knows the theme by it.</summary>
    public string title { get; set; } = "";

    public Month startMonth { get; set; }

    public int startDay { get; set; }

    public Month endMonth { get; set; }

    public int endDay { get; set; }

    public int backgroundCustomizationId { get; set; }

    public int cardBackCustomizationId { get; set; }

    /// <summary>Of the box that offers it, by name in the boxes' folder.</summary>
    public string messageBoxImage { get; set; } = "";

    /// <summary>{0} stands for the program's name.</summary>
    public LocString? messageBoxTextKey { get; set; }

    /// <summary>How reports call it; nothing is reported without it.</summary>
    public string messageBoxShowEventName { get; set; } = "";
}
