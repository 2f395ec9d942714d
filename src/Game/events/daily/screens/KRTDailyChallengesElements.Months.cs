using KRT.Animations;
using KRT.Common;
using KRT.Localization;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.UI.DailyChallenges;

// Switching months with the arrow buttons or a swipe.
public partial class KRTDailyChallengesElements
{
    private const float DRAG_DPI = 160, SLIDE_DURATION = 0.25f;

    private Action? previousMonthCallback, nextMonthCallback;
    private bool changedMonthOnDrag;

    public void SetPreviousMonthButtonCallback(Action callback) => previousMonthCallback = callback;

    public void SetNextMonthButtonCallback(Action callback) => nextMonthCallback = callback;

    public void SelectPreviousMonth() => SelectMonth(selectedDay.AddMonths(-1));

    public void SelectNextMonth() => SelectMonth(selectedDay.AddMonths(1));

    /// <summary>Switches to a month and selects the day that the player most likely wants.</summary>
    public void SelectMonth(DateTime month)
    {
        if (!KRTDailyChallengesManager.CanViewMonth(month, Now))
            return;
        DateTime before = selectedMonth;
        SelectDay(GetBestDayOfMonth(month));
        themedElements.SetTheme(selectedDay.Month);
        if (selectedMonth != before)
            SlideIn(selectedMonth > before);
    }

    /// <summary>Searches backwards from today, or from the end of a past month, for a day without a crown.</summary>
    public DateTime GetBestDayOfMonth(DateTime month)
    {
        DateTime today = Now.Date, first = KRTUtil.GetFirstDayOfMonth(month);
        DateTime start = first == KRTUtil.GetFirstDayOfMonth(today) ? today : first > today ? first : KRTUtil.GetLastDayOfMonth(month);
        DateTime day = start;
        while (day >= first && dailyChallengeArchives?.HasChallengeBeenCompleted(day) == true)
            day = day.AddDays(-1);
        return day >= first ? day : start;
    }

    private void UpdateNavigationButtons()
    {
        previousMonthButton.showDisabled = !KRTDailyChallengesManager.CanViewMonth(selectedDay.AddMonths(-1), Now);
        nextMonthButton.showDisabled = !KRTDailyChallengesManager.CanViewMonth(selectedDay.AddMonths(1), Now);
    }

    private void ListenToMonthChanges()
    {
        previousMonthButton.targetButton.Clicked.Set(() =>
            TurnMonth(previousMonthButton, previousMonthCallback, LocKey.KRT.DAILY_CHALLENGE_NO_PAST_MONTH));
        nextMonthButton.targetButton.Clicked.Set(() =>
            TurnMonth(nextMonthButton, nextMonthCallback, LocKey.KRT.DAILY_CHALLENGE_NO_FUTURE_MONTH));
        draggableCalendarRegion.Dragged.Add(OnDragged);
        draggableCalendarRegion.DragEnded.Add(_ => changedMonthOnDrag = false);
    }

    // The calendar slides in from the side of the newly selected month.
    private void SlideIn(bool fromRight)
    {
        if (KRTGameManagerBase.instance.baseSettings.isReducedAnimationsEnabled)
            return;
        KRTTweenManager.instance.RemoveTweenersForTarget<Transform>(calendar.Transform);
        Vector3 place = calendar.Transform.LocalPosition;
        KRTPositionTweener.GetPooledTween(
            place with { X = place.X + (fromRight ? calendar.Rect.Width : -calendar.Rect.Width) }, place, calendar.Transform,
            argDuration: SLIDE_DURATION, argEasingStyle: KRTTweenerBase.TweenEasing.CubeOut).Start();
    }

    // An arrow without a month to go to looks disabled, but a tap on it shows the reason.
    private static void TurnMonth(KRTButtonVisualDisable arrow, Action? callback, LocKey.KRT refusal)
    {
        if (!arrow.showDisabled)
        {
            callback?.Invoke();
            return;
        }
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGES)).SetMainText(KRTLocalization.Get(refusal))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, ButtonColor.Blue).SetButton2Active(false));
    }

    // A fast horizontal movement switches the month, at most once per drag.
    private void OnDragged(PointerEvent e)
    {
        float threshold = changeMonthDragThreshold * (KRTUtil.GetScreenDPI() / DRAG_DPI);
        if (changedMonthOnDrag || MathF.Abs(e.Moved.X) < threshold || MathF.Abs(e.Moved.X) < MathF.Abs(e.Moved.Y))
            return;
        (e.Moved.X > 0 ? previousMonthButton : nextMonthButton).targetButton.Click();
        changedMonthOnDrag = true;
    }
}
