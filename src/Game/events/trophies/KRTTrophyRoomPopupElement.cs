/*
 * Holds the widgets of one layout and mirrors the year and month that the controller pushes in.
 * Init supplies the archives and the time, which determine how far the year buttons can go. After
 * that, SetSelectedMonth updates the year text, the year buttons and the overview together, while
 * button clicks go straight to the callbacks given from outside.
 */
using System.Globalization;
using KRT.Common;
using KRT.UI.DailyChallenges;

namespace KRT.UI.TrophyRoom;

/// <summary>One layout of the trophy room.</summary>
public class KRTTrophyRoomPopupElement : KRTMultiLayoutElementBase
{
    private KRTDailyChallengesArchives? dailyChallengeArchives;
    private DateTime currDateTime;

    public Transform monthTrophyParent = null!;
    public KRTSelectedTrophyOverview selectedTrophyOverview = null!;
    public Label yearText = null!;
    public Button previousYearButton = null!;
    public Button nextYearButton = null!;
    public Button closeButton = null!;
    public Button helpButton = null!;
    public ScrollView scrollRect = null!;

    /// <summary>
    /// Both conditions must hold; the controller checks this before it shows a banner.
    /// </summary>
    public override bool areBannerAdsSupported => base.areBannerAdsSupported && KRTDailyChallengesElements.HasRoomForBanner;

    public bool nextYearButtonEnabled
    {
        get => nextYearButton.Interactable;
        set => nextYearButton.Interactable = value;
    }

    public bool previousYearButtonEnabled
    {
        get => previousYearButton.Interactable;
        set => previousYearButton.Interactable = value;
    }

    public void Init(KRTDailyChallengesArchives archives, DateTime now)
    {
        (dailyChallengeArchives, currDateTime) = (archives, now);
        selectedTrophyOverview.Init(archives, now);
        // The archives must be stored by now, since without them both buttons are disabled.
        UpdateYearButtons(now.Year);
        KRTGameManagerBase.instance.FrameRateLimiterObserveScrollRect(scrollRect);
    }

    public void SetNextYearCallback(Action callback) => nextYearButton.Clicked.Add(callback);

    public void SetPreviousYearCallback(Action callback) => previousYearButton.Clicked.Add(callback);

    public void SetCloseButtonCallback(Action callback) => closeButton.Clicked.Add(callback);

    public void SetHelpButtonCallback(Action callback) => helpButton.Clicked.Add(callback);

    public void SetTrophyRoomButtons(IEnumerable<KRTTrophyMonthButton> tiles)
    {
        foreach (KRTTrophyMonthButton tile in tiles)
        {
            tile.Object.SetParent(monthTrophyParent.Object, keepWorld: false);
            // Moves each tile behind its siblings, so the tiles end up in the order in which they
            // are passed in.
            tile.Object.Index = int.MaxValue;
        }
    }

    public void SetSelectedMonth(int year, Month month, bool resetScrollPosition)
    {
        SetSelectedYear(year, resetScrollPosition);
        selectedTrophyOverview.SetSelectedMonth(year, month);
    }

    public void SetSelectedYear(int year, bool resetScrollPosition)
    {
        UpdateYearButtons(year);
        yearText.Text = year.ToString(CultureInfo.InvariantCulture);
        // Only Y changes. A tap on a month passes false and leaves the list where it is.
        if (resetScrollPosition)
            scrollRect.Position = scrollRect.Position with { Y = 1 };
    }

    /// <summary>
    /// With the newest viewable month in 2024, 2023 gives true and 2024 false. Without archives the
    /// comparison is with null, which is false.
    /// </summary>
    public bool IsNextYearButtonEnabled(int year) => year < dailyChallengeArchives?.GetNewestViewableMonth(currDateTime).Year;

    public bool IsPreviousYearButtonEnabled(int year) => year > dailyChallengeArchives?.GetOldestViewableMonth(currDateTime).Year;

    private void UpdateYearButtons(int year)
    {
        nextYearButtonEnabled = IsNextYearButtonEnabled(year);
        previousYearButtonEnabled = IsPreviousYearButtonEnabled(year);
    }
}
