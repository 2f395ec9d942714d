/*
 * Connects the buttons, toggle and calendar of the view to callbacks that its owner sets. Init
 * comes first: it hands the clock and the archives to the calendar, prepares the trophy meter if
 * there are archives, and starts listening for month changes. The selected day lives in the
 * calendar alone and the selected month is worked out from it, so the two cannot disagree.
 * SelectMonth moves that selection, sets the month's theme and slides the calendar;
 * UnloadResources releases the theme again.
 */
using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>One layout of the daily challenges view.</summary>
public partial class KRTDailyChallengesElements : KRTMultiLayoutElementBase
{
    /// <summary>
    /// The least height divided by width for a banner on a phone in portrait: 1280 by 720 gives
    /// 1.78 and has room, 1024 by 768 gives 1.33 and has not.
    /// </summary>
    private const float BANNER_AD_DEVICE_ASPECT_CUTOFF = 1.66f;

    private KRTITimeProvider? timeProvider;
    private KRTDailyChallengesArchives? dailyChallengeArchives;
    private KRTImageFlasher? playButtonFlasher;
    private Action? playButtonAction;
    private bool notificationsToggleListenerEnabled = true;

    public Label headerLabel = null!;
    public KRTButtonVisualDisable previousMonthButton = null!;
    public KRTButtonVisualDisable nextMonthButton = null!;

    /// <summary>A swipe in this region switches the month.</summary>
    public PointerListener draggableCalendarRegion = null!;

    /// <summary>
    /// The least horizontal movement at 160 DPI. OnDragged scales it with the screen, so 40 becomes
    /// 80 at 320 DPI.
    /// </summary>
    public float changeMonthDragThreshold = 40;
    public KRTDailyChallengesCalendarView calendar = null!;
    public KRTThemedDailyChallengeUI themedElements = null!;
    public Label totalCrownsEarnedLabel = null!;
    public KRTTrophyMeterView trophyMeter = null!;
    public Label weekdayLabel = null!;
    public Label dateLabel = null!;

    /// <summary>The container of <see cref="todayLabel"/>.</summary>
    public SceneObject todayTag = null!;

    public Label todayLabel = null!;
    public Label solvedStateLabel = null!;
    public Label solvedNoteLabel = null!;
    public Color solvedOnTimeLabelColor = Color.White;

    /// <summary>Has one sprite for each challenge status.</summary>
    public KRTHotSwapImage solvedIcon = null!;

    public Toggle notificationsToggle = null!;
    public KRTTextButton playButton = null!;
    public SceneObject playButtonParent = null!;
    public KRTTextButton advancePlayButton = null!;
    public SceneObject advancePlayButtonParent = null!;
    public Button doneButton = null!;
    public Button helpButton = null!;
    public Button leaderboardButton = null!;

    public DateTime selectedDay => calendar.selectedDay;

    public DateTime selectedMonth => KRTUtil.GetFirstDayOfMonth(selectedDay);

    public override bool areBannerAdsSupported => base.areBannerAdsSupported && HasRoomForBanner;

    /// <summary>A short phone-sized window in portrait needs its full height for the view.</summary>
    internal static bool HasRoomForBanner =>
        KRTUIManager.instance.isTablet || KRTUIManager.isLandscape || (float)Window.Height / Window.Width >= BANNER_AD_DEVICE_ASPECT_CUTOFF;

    /// <summary>
    /// Without a provider, and so also before Init, the time comes from KRTDateTime.
    /// </summary>
    private DateTime Now => timeProvider?.currentTime ?? KRTDateTime.Now;

    /// <summary>
    /// Without archives the trophy meter is left uninitialised, and GetBestDayOfMonth skips no
    /// completed days but returns its starting day.
    /// </summary>
    public void Init(KRTITimeProvider? timeProvider, KRTDailyChallengesArchives? archives)
    {
        this.timeProvider = timeProvider;
        dailyChallengeArchives = archives;
        calendar.Init(timeProvider, archives);
        if (archives is not null)
            trophyMeter.Init(archives);
        ListenToMonthChanges();
        playButtonFlasher = playButton.Object.Below<KRTImageFlasher>(inactive: true);
    }

    public void SetDoneButtonCallback(Action callback) => doneButton.Clicked.Set(callback);

    public void SetHelpButtonCallback(Action callback) => helpButton.Clicked.Set(callback);

    public void SetLeaderboardButtonCallback(Action callback) => leaderboardButton.Clicked.Set(callback);

    public void SetPlayButtonCallback(Action callback)
    {
        playButtonAction = callback;
        playButton.Clicked.Set(callback);
    }

    public void SetTrophyMeterButtonCallback(Action callback) => trophyMeter.SetInteractionCallback(callback);

    public void SetDaySelectedCallback(Action<DateTime> callback) => calendar.SetDaySelectedCallback(callback);

    /// <summary>The listener is called only for changes made by the player.</summary>
    public void SetCheckBoxOnValueChangedListener(Action<bool> listener)
    {
        notificationsToggle.Changed.Set(isOn =>
        {
            if (notificationsToggleListenerEnabled)
                listener(isOn);
        });
    }

    public void SetNotificationsToggleChecked(bool value)
    {
        // The flag has to be down before the toggle changes, because the assignment can raise
        // Changed and the handler would report it as the player's choice.
        notificationsToggleListenerEnabled = false;
        notificationsToggle.On = value;
        notificationsToggleListenerEnabled = true;
    }

    public void UpdateTrophyMeterBadge() => trophyMeter.UpdateButtonBadge();

    /// <summary>
    /// The theme is forgotten too, so the next SetTheme loads the image again, even for the same
    /// month.
    /// </summary>
    public void UnloadResources() => themedElements.UnloadCurrentTheme();
}
