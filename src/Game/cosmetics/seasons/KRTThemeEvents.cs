/*
 * Keeps the calendar of seasonal themes and remembers for each theme the year in which it was last
 * handled. Setting themeEventSpecs rebuilds two collections: a dictionary from title to
 * specification, and a list of periods that is searched by date. The title links the two and is
 * part of the save key. LoadMyData then fills in yearLastHandled on the existing periods, so
 * setting the specifications again afterwards gives new periods without the loaded years.
 */
namespace KRT.Common;

/// <summary>
/// Theme events (seasonal themes): finds the one for a date, and saves whether it was offered this year. Set the specifications before
/// loading.
/// </summary>
public sealed partial class KRTThemeEvents : KRTISaveable
{
    /// <summary>
    /// These strings are keys in the players' saves. If one changes, LoadMyData no longer finds the
    /// stored value and uses the default.
    /// </summary>
    private const string THEME_EVENTS_HANDLED_KEY_PREFIX = "KRTThemeEvents_Handled_",
        CUSTOMIZATION_REMINDER_SCHEDULED_DATE_KEY = "KRTCustomizationReminderScheduledDateKey",
        THEME_EVENTS_ENABLE_NEW_THEME_IN_GAME_NOTIFICIATION_KEY = "KRTThemeEvents_EnableInGameNotificationKey";

    private readonly Dictionary<string, KRTThemeEventSpecification> themeEventSpecsDict = new(StringComparer.Ordinal);
    /// <summary>
    /// Has the order of the specifications, which decides the result when two periods accept the
    /// same date, as GetThemeEventForDate takes the first.
    /// </summary>
    private readonly List<KRTEventPeriod> eventPeriods = [];

    // DateTime.MaxValue means that no reminder is scheduled.
    private DateTime reminderScheduledTime = DateTime.MaxValue;

    /// <summary>False once the player has opted out of the offers.</summary>
    public bool inGameNotificationsEnabled { get; set; } = true;

    public KRTThemeEventSpecifications? themeEventSpecs
    {
        get;
        set
        {
            field = value;
            ProcessThemeEventSpecifications();
        }
    }

    public KRTEventPeriod? GetThemeEventForDate(DateTime argDate) => eventPeriods.Find(period => period.ContainsDate(argDate));

    /// <summary>
    /// Compares years as GetStartYearForDate gives them. With 2023 stored and 2024 for the date,
    /// the period is returned; once MarkEventAsHandledForDate has stored 2024, 2024 &lt; 2024 is
    /// false and the result is null.
    /// </summary>
    public KRTEventPeriod? GetUnhandledThemeEventForDate(DateTime argDate) =>
        GetThemeEventForDate(argDate) is { } period && period.yearLastHandled < period.GetStartYearForDate(argDate) ? period : null;

    /// <summary>Returns whether the theme's background and card back are in use. Card faces are not part of a theme event.</summary>
    public bool IsThemeCurrentlySet(KRTEventPeriod argPeriod) =>
        themeEventSpecsDict.GetValueOrDefault(argPeriod.title) is { } theme &&
        KRTGameLogic.instance.CurrentBackground?.UniqueId == theme.backgroundCustomizationId &&
        KRTGameLogic.instance.CurrentCardBack?.UniqueId == theme.cardBackCustomizationId;

    public void MarkEventAsHandledForDate(KRTEventPeriod argPeriod, DateTime argDate) =>
        argPeriod.yearLastHandled = argPeriod.GetStartYearForDate(argDate);

    /// <summary>
    /// Renaming a theme changes its key, so its stored year is no longer found and it counts as
    /// unhandled.
    /// </summary>
    public static string EventHandledKeyForEventPeriod(KRTEventPeriod argPeriod) => THEME_EVENTS_HANDLED_KEY_PREFIX + argPeriod.title;

    public void LoadMyData(KRTIStorageReader argReader)
    {
        // Only periods that exist now get their year. One without a stored year gets 0, which is
        // below any real year and so means never handled.
        foreach (KRTEventPeriod period in eventPeriods)
            period.yearLastHandled = argReader.GetInt(EventHandledKeyForEventPeriod(period), 0);
        reminderScheduledTime = argReader.GetDateTime(CUSTOMIZATION_REMINDER_SCHEDULED_DATE_KEY, DateTime.MaxValue);
        inGameNotificationsEnabled = argReader.GetBool(THEME_EVENTS_ENABLE_NEW_THEME_IN_GAME_NOTIFICIATION_KEY, defaultValue: true);
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        // Without specifications nothing is written, the reminder and the opt-out included.
        if (themeEventSpecs is null)
            return;
        // Years of 0 can be left out because LoadMyData reads a missing key as 0.
        foreach (KRTEventPeriod period in eventPeriods.Where(static period => period.yearLastHandled > 0))
            argWriter.SetInt(EventHandledKeyForEventPeriod(period), period.yearLastHandled);
        argWriter.SetDateTime(CUSTOMIZATION_REMINDER_SCHEDULED_DATE_KEY, reminderScheduledTime);
        argWriter.SetBool(THEME_EVENTS_ENABLE_NEW_THEME_IN_GAME_NOTIFICIATION_KEY, inGameNotificationsEnabled);
    }

    /// <summary>
    /// Works in two passes: the first checks titles and creates the periods, the second embeds
    /// periods in one another. The second needs the complete list, since a period may lie within
    /// one that comes later. A single bad title rejects the whole list.
    /// </summary>
    private void ProcessThemeEventSpecifications()
    {
        themeEventSpecsDict.Clear();
        eventPeriods.Clear();
        foreach (KRTThemeEventSpecification theme in themeEventSpecs?.GetThemeEventSpecifications() ?? [])
        {
            if (string.IsNullOrEmpty(theme.title))
            {
                RejectSpecifications(
                    "Theme Event from {0}/{1} to {2}/{3} does not have a title",
                    theme.startMonth, theme.startDay, theme.endMonth, theme.endDay);
                return;
            }
            if (!themeEventSpecsDict.TryAdd(theme.title, theme))
            {
                RejectSpecifications("Multiple Theme Events with title {0}. Theme event titles must be unique", theme.title);
                return;
            }
            eventPeriods.Add(
                new KRTEventPeriod((int)theme.startMonth, theme.startDay, (int)theme.endMonth, theme.endDay) { title = theme.title });
        }
        foreach (KRTEventPeriod outer in eventPeriods)
        {
            // Comparing the days also keeps a period from being embedded in itself.
            foreach (KRTEventPeriod inner in eventPeriods)
            {
                // Of themes with the same days, the first one wins. Two periods embedded in each other would recurse forever.
                if ((inner.startDate, inner.endDate) != (outer.startDate, outer.endDate) && !inner.embeddedPeriods.Contains(outer) &&
                    outer.ContainsEventPeriod(inner))
                    outer.AddEmbeddedPeriod(inner);
            }
        }
    }

    /// <summary>
    /// Empties both collections, so that no date finds a theme, and logs the error instead of
    /// throwing. The caller must return at once, or its loop would start filling them again.
    /// </summary>
    private void RejectSpecifications(string message, params object[] values)
    {
        themeEventSpecsDict.Clear();
        eventPeriods.Clear();
        KRTLogger.LogErrorFormat(message, values);
    }
}
