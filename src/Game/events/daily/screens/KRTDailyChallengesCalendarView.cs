using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>The calendar grid of one month, Sunday first, with one selected day. The day icons are reused for every month.</summary>
public class KRTDailyChallengesCalendarView : Component
{
    public const int MAX_DAYS_PER_MONTH = 31;

    private const int MAX_SPACERS = 6;

    private readonly List<SceneObject> _spacers = [];
    private readonly List<KRTDailyChallengeDayIcon> _days = [];
    private KRTITimeProvider? timeProvider;
    private KRTDailyChallengesArchives? dailyChallengeArchives;
    private Action<DateTime>? newDaySelectedCallback;

    /// <summary>Its object also holds the toggle group of the day icons.</summary>
    public LayoutGroup calendarGrid = null!;

    public Template calendarDayTemplate = null!;

    /// <summary>The default date until a day is selected.</summary>
    public DateTime selectedDay { get; private set; }

    public void Init(KRTITimeProvider? timeProvider, KRTDailyChallengesArchives? archives)
    {
        this.timeProvider = timeProvider;
        dailyChallengeArchives = archives;
        if (_days.Count > 0)
            return;
        for (int i = 0; i < MAX_SPACERS; i++)
            _spacers.Add(new SceneObject("Empty Spacer Element", calendarGrid.Object) { Active = false });
        for (int i = 0; i < MAX_DAYS_PER_MONTH; i++)
        {
            KRTDailyChallengeDayIcon day = calendarDayTemplate.Create<KRTDailyChallengeDayIcon>(calendarGrid.Object);
            day.onToggledOn += OnDayButtonToggledOn;
            _days.Add(day);
        }
    }

    public void SetDaySelectedCallback(Action<DateTime> callback) => newDaySelectedCallback = callback;

    /// <summary>Selects a day, switching to its month if necessary. The callback is invoked only for the player's own selections.</summary>
    public virtual void SelectDay(DateTime day)
    {
        DateTime before = selectedDay;
        selectedDay = day.Date;
        if (before.Year != day.Year || before.Month != day.Month)
            Populate();
        GetDayIcon(day).SetIsOn(true);
    }

    /// <summary>Lays out the month of the selected day.</summary>
    public void Populate()
    {
        var first = KRTUtil.GetFirstDayOfMonth(selectedDay);
        for (int i = 0; i < _spacers.Count; i++)
            _spacers[i].Active = i < (int)first.DayOfWeek;
        int count = DateTime.DaysInMonth(first.Year, first.Month);
        for (int i = 0; i < _days.Count; i++)
            _days[i].Object.Active = i < count;
        Refresh();
    }

    /// <summary>Updates the day icons from the archives and the current date.</summary>
    public void Refresh()
    {
        DateTime now = timeProvider?.currentTime ?? default;
        if (now.Year <= 1)
            now = selectedDay;
        var first = KRTUtil.GetFirstDayOfMonth(selectedDay);
        for (int i = 0; i < DateTime.DaysInMonth(first.Year, first.Month); i++)
        {
            DateTime date = first.AddDays(i);
            KRTDailyChallengeStatus status = dailyChallengeArchives?.GetStatusForDay(date) ?? KRTDailyChallengeStatus.NeverAttempted;
            bool isAhead = KRTDailyChallengesManager.IsAdvanceDay(date, now);
            KRTDailyChallengeDayIcon day = _days[i];
            day.SetData(date, status);
            day.IsAdvanceDay = isAhead && !status.IsCompleted();
            day.IsCurrentDay = date == now.Date;
            day.SetInteractable(isAhead || date <= now);
        }
    }

    protected KRTDailyChallengeDayIcon GetDayIcon(DateTime day) => _days[day.Day - 1];

    private void OnDayButtonToggledOn(DateTime day)
    {
        if (day != selectedDay)
            newDaySelectedCallback?.Invoke(day);
    }
}
