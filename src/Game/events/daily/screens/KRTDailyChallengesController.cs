/*
 * Runs the calendar screen by forwarding each action to all of its layouts, so they share one
 * selected day and month and the first layout can answer for the rest. Init wires the layouts'
 * buttons to handlers here; the callbacks for done, help and play come from the caller. Showing
 * the view refreshes it and adds a frame rate blocker, and dismissing it removes the blocker and
 * then unloads the resources. The notification toggle goes through KRTDailyChallengesManager, and
 * the result is written back to the toggles.
 */
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.UI.DailyChallenges;

/// <summary>The daily challenges view: a calendar in which the player picks a day to play. It is created once and reused.</summary>
public partial class KRTDailyChallengesController : KRTMultiLayoutUI<KRTDailyChallengesElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Action? delOnDoneButtonPressed, delOnHelpButtonPressed;
    /// <summary>
    /// The date of the last refresh, which DoUpdate compares with today.
    /// </summary>
    private DateTime _shownToday;

    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;

    KRTBackgroundDimmer? KRTIDimmableView.dimmer => dimmer;

    bool KRTIDimmableView.onlyDimTablet => onlyDimTablet;

    bool KRTIDimmableView.clickingDimmerDismissesView => true;

    /// <summary>Triggered with the month's first day when the player switches months.</summary>
    public KRTEvent<DateTime> onMonthSelected { get; set; } = new();

    /// <summary>The day that the play button deals.</summary>
    public DateTime selectedDay => GetInstancedLayouts[0].selectedDay;

    public virtual void Init(
        KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts, KRTITimeProvider? argTimeProvider,
        KRTDailyChallengesArchives? argArchives)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.Init(argTimeProvider, argArchives);
            e.SetPreviousMonthButtonCallback(OnPreviousMonthButtonPressed);
            e.SetNextMonthButtonCallback(OnNextMonthButtonPressed);
            e.SetDaySelectedCallback(OnDayButtonPressed);
            // The field is read when the button is pressed, so the done and help callbacks can be
            // set or replaced after Init.
            e.SetDoneButtonCallback(() => delOnDoneButtonPressed?.Invoke());
            e.SetHelpButtonCallback(() => delOnHelpButtonPressed?.Invoke());
        });
    }

    /// <summary>
    /// Without archives the layouts skip their refresh, and days count as never attempted.
    /// </summary>
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts) =>
        Init(argCurrentLayout, argSupportedLayouts, null, null);

    public void SetDoneButtonCallback(Action argCallback) => delOnDoneButtonPressed = argCallback;

    public void SetHelpButtonCallback(Action argCallback) => delOnHelpButtonPressed = argCallback;

    public void SetPlayButtonCallback(Action argCallback) => ForEachLayout(e => e.SetPlayButtonCallback(argCallback));

    public void SetLeaderboardButtonCallback(Action argCallback) => ForEachLayout(e => e.SetLeaderboardButtonCallback(argCallback));

    public void SetTrophyMeterButtonCallback(Action argCallback) => ForEachLayout(e => e.SetTrophyMeterButtonCallback(() =>
    {
        // The callback runs first, so the badges reflect what it changed.
        argCallback();
        ForEachLayout(static element => element.UpdateTrophyMeterBadge());
    }));

    public void SelectDay(DateTime argDay) => ForEachLayout(e => e.SelectDay(argDay));

    public void PopulateCalendar(DateTime argMonth) => ForEachLayout(e => e.SelectMonth(argMonth));

    public void ClearAndRepopulateCalendar() => ForEachLayout(static e => e.ClearAndRepopulateCalendar());

    public void RefreshCalendar() => ForEachLayout(static e => e.Refresh());

    public void OnNotificationsEnabledStateChanged(bool argEnabled)
    {
        // The toggles are updated for both states, but only turning on is logged.
        ForEachLayout(e => e.SetNotificationsToggleChecked(argEnabled));
        if (!argEnabled)
            return;
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, "TurnedOnDailyNotifications", "Activation Type", "Clicks");
    }

    /// <summary>Refreshes the calendar if midnight passes while it is open.</summary>
    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (_shownToday == KRTDateTime.Today)
            return;
        // Stored before the refresh, so a change of date is handled once and not on every frame.
        _shownToday = KRTDateTime.Today;
        RefreshCalendar();
        // Selecting the same day again rebuilds its details, which depend on today: a selected
        // tomorrow has just become today, and its tag must change from future to today.
        SelectDay(selectedDay);
    }

    public virtual void ViewWillBeShown()
    {
        _shownToday = KRTDateTime.Today;
        RefreshCalendar();
        // Attached after the refresh has put the toggle in its current state.
        ForEachLayout(e => e.SetCheckBoxOnValueChangedListener(OnNotificationsToggled));
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(DailyChallengesFrameRateBlocker);
    }

    /// <summary>The first visit opens the help.</summary>
    public virtual void ViewWasShown()
    {
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        // Later visits may show the expiration warning instead, so the help and the warning do not
        // open together.
        if (daily.hasViewedDailyChallengeMenu)
        {
            KRTGameManagerBase.instance.AttemptDisplayDailyChallengeMonthExpirationPopup();
            return;
        }
        daily.hasViewedDailyChallengeMenu = true;
        delOnHelpButtonPressed?.Invoke();
    }

    /// <summary>
    /// Passes the same method as ViewWillBeShown, since delegates with the same target and method
    /// compare equal.
    /// </summary>
    public virtual void ViewWillBeDismissed() =>
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(DailyChallengesFrameRateBlocker);

    /// <summary>
    /// Waits until the view is gone, so nothing is unloaded while it is still on screen.
    /// </summary>
    public virtual void ViewWasDismissed() => ForEachLayout(static e => e.UnloadResources());

    /// <summary>
    /// Acts as the done button, and reports the press as handled even if no callback is set.
    /// </summary>
    public virtual bool HandleBackButtonPressed()
    {
        delOnDoneButtonPressed?.Invoke();
        return true;
    }

    /// <summary>
    /// Evaluated at each call, so the answer follows the selected day while the view is open.
    /// </summary>
    private bool DailyChallengesFrameRateBlocker() => KRTDailyChallengesManager.IsAdvanceDay(selectedDay, KRTDateTime.Now);

    private void OnPreviousMonthButtonPressed() => TurnMonth(static e => e.SelectPreviousMonth());

    private void OnNextMonthButtonPressed() => TurnMonth(static e => e.SelectNextMonth());

    private void TurnMonth(Action<KRTDailyChallengesElements> turn)
    {
        DateTime before = GetInstancedLayouts[0].selectedMonth;
        ForEachLayout(turn);
        // A turn that leaves the month unchanged triggers no event, though the tap sound still
        // plays.
        if (GetInstancedLayouts[0].selectedMonth is var month && month != before)
            onMonthSelected.Trigger(month);
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
    }

    private void OnDayButtonPressed(DateTime day)
    {
        // Repeats a tap made in one layout in all of them. The calendar stores the new day before
        // it switches the icon on and ignores a toggle for the stored day, so this does not loop.
        SelectDay(day);
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
    }

    private void OnNotificationsToggled(bool isOn)
    {
        KRTCoreAudioHooks.instance.defaultSettingChangedSound.PlayNullCheck();
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        if (isOn)
        {
            // The toggles are settled in OnPermissionAnswered, once the player has answered;
            // turning off takes effect at once.
            daily.EnableNotifications(OnPermissionAnswered, onlyEnableIfPermissionGranted: true);
            return;
        }
        daily.DisableNotifications();
        OnNotificationsEnabledStateChanged(false);
    }

    private void OnPermissionAnswered(bool granted)
    {
        // A refusal first sets the toggles back to off, so declining the box below leaves them
        // correct.
        OnNotificationsEnabledStateChanged(granted);
        if (granted)
            return;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_MESSAGE))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.NO_THANKS), null, ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.YES), EnableAnyway, ButtonColor.Green));
    }

    private void EnableAnyway()
    {
        // Enables notifications despite the refusal, then opens the system page where the player
        // can allow them.
        KRTDailyChallengesManager.instance.EnableNotifications(null, onlyEnableIfPermissionGranted: false);
        OnNotificationsEnabledStateChanged(true);
        KRTUtil.OpenAppNotificationsPage();
    }
}
