namespace KRT.Common;

/// <summary>
/// The base class of prompts that offer to turn on a feature's notifications: at most three times, and never twice in a week.
/// </summary>
public abstract class KRTReminderOffer : KRTISaveable
{
    private const int MAX_NUM_TIMES_SHOWN = 3, MIN_DAYS_BETWEEN_PROMPTS = 7;
    private const string NUM_TIMES_DISPLAYED_KEY = "NumTimesDisplayed", LAST_TIME_DISPLAYED_KEY = "LastTimeDisplayed",
        EARLIEST_DISPLAY_DATE_KEY = "EarliestDisplayDate";

    private DateTime lastTimeDisplayed, earliestDisplayDate;

    protected int numTimesDisplayed { get; private set; }

    /// <summary>Whether the notifications are off and could be turned on now.</summary>
    protected abstract bool areRemindersMissing { get; }

    public bool ShouldShow()
    {
        DateTime now = KRTDateTime.Now;
        return areRemindersMissing && numTimesDisplayed < MAX_NUM_TIMES_SHOWN && now >= earliestDisplayDate &&
            (now - lastTimeDisplayed).TotalDays >= MIN_DAYS_BETWEEN_PROMPTS;
    }

    /// <summary>Lets another prompt postpone this one, so that they do not follow each other. An earlier date changes nothing.</summary>
    public void ForbidPromptUntilDate(DateTime date)
    {
        if (date > earliestDisplayDate)
            earliestDisplayDate = date;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(NUM_TIMES_DISPLAYED_KEY, numTimesDisplayed);
        argWriter.SetDateTime(LAST_TIME_DISPLAYED_KEY, lastTimeDisplayed);
        argWriter.SetDateTime(EARLIEST_DISPLAY_DATE_KEY, earliestDisplayDate);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        numTimesDisplayed = argReader.GetInt(NUM_TIMES_DISPLAYED_KEY, 0);
        lastTimeDisplayed = argReader.GetDateTime(LAST_TIME_DISPLAYED_KEY, default);
        earliestDisplayDate = argReader.GetDateTime(EARLIEST_DISPLAY_DATE_KEY, default);
    }

    protected void CountAsShown()
    {
        lastTimeDisplayed = KRTDateTime.Now;
        numTimesDisplayed++;
    }
}
