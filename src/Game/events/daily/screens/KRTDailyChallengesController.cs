using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>The months of daily challenges, and the day to play.</summary>
public partial class KRTDailyChallengesController : KRTMultiLayoutUI<KRTDailyChallengesElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Action? delOnDoneButtonPressed, delOnHelpButtonPressed;

    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;

    KRTBackgroundDimmer? KRTIDimmableView.dimmer => dimmer;

    bool KRTIDimmableView.onlyDimTablet => onlyDimTablet;

    /// <summary>The day that would be played.</summary>
    public virtual DateTime selectedDay { get; protected set; }

    public virtual void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts, KRTDailyChallengesArchives? argArchives)
    {
        Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.doneButton.Clicked.Add(() => delOnDoneButtonPressed?.Invoke());
            e.helpButton.Clicked.Add(() => delOnHelpButtonPressed?.Invoke());
        });
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        KRTDailyChallengesElements before = currentlyDisplayedElement;
        base.HandleScreenSizeChanged(argNewLayout);
        // The calendar is kept, and the variant may have slid out when it was shown last.
        if (currentlyDisplayedElement != before && GetPresentationTarget() is { } target)
            target.LocalPosition = default;
    }

    public void SetDoneButtonCallback(Action argCallback) => delOnDoneButtonPressed = argCallback;

    public void SetHelpButtonCallback(Action argCallback) => delOnHelpButtonPressed = argCallback;

    public virtual void SetPlayButtonCallback(Action argCallback) => ForEachLayout(e =>
    {
        Replace(e.playButton, argCallback);
        Replace(e.advancePlayButton, argCallback);
    });

    public virtual void SetLeaderboardButtonCallback(Action argCallback) => ForEachLayout(e => Replace(e.leaderboardButton, argCallback));

    public virtual void SetTrophyMeterButtonCallback(Action argCallback) { }

    public virtual void SelectDay(DateTime argDay) => selectedDay = argDay.Date;

    public virtual void ClearAndRepopulateCalendar() { }

    public virtual bool HandleBackButtonPressed()
    {
        delOnDoneButtonPressed?.Invoke();
        return true;
    }

    private static void Replace(Button button, Action callback)
    {
        button.Clicked.Clear();
        button.Clicked.Add(callback);
    }
}
