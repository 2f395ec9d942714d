/*
 * Builds one tile per month and shows a chosen year in all layouts of the popup. The controller
 * owns the tiles, the displayed year and the time taken at opening; the layout elements own the
 * texts, the buttons and the trophy overview. Taps on tiles and year buttons come back here,
 * change the state and go out to each layout through ShowMonth. There is only one set of tiles, so
 * it is moved to the visible layout when the screen changes. Init must run before anything else.
 */
using KRT.Ads;
using KRT.Audio;
using KRT.Common;
using KRT.UI.DailyChallenges;

namespace KRT.UI.TrophyRoom;

/// <summary>The trophy room popup: the trophies of every month, one year at a time. It is destroyed when dismissed.</summary>
public class KRTTrophyRoomPopupController
    : KRTMultiLayoutUI<KRTTrophyRoomPopupElement>, KRTIPopup, KRTIFullScreenCover, KRTIBannerAdDisplayer
{
    /// <summary>
    /// Sorted by month value, which SetYear relies on to find the earliest viewable month and
    /// PlaceTiles to reverse the order.
    /// </summary>
    private readonly SortedDictionary<Month, KRTTrophyMonthButton> trophyMonthButtons = [];
    private KRTDailyChallengesArchives dailyChallengeArchives = null!;
    private Action? dismissCallback;
    /// <summary>
    /// Read once in Init; SetYear compares against it to decide which year counts as the current
    /// one.
    /// </summary>
    private DateTime currDateTime;
    private int currDisplayedYear;

    public Template trophyMonthButtonTemplate = null!;

    public virtual void Init(
        KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts, KRTDailyChallengesArchives argArchives, Action argOnDismiss)
    {
        dismissCallback = argOnDismiss;
        dailyChallengeArchives = argArchives;
        Init(argCurrentLayout, argSupportedLayouts);
        currDateTime = KRTServerTimeManager.instance?.currentTime ?? KRTDateTime.Now;
        currDisplayedYear = currDateTime.Year;
        ForEachLayout(e => e.Init(argArchives, currDateTime));
        SceneObject tiles = currentlyDisplayedElement.monthTrophyParent.Object;
        foreach (Month month in Enum.GetValues<Month>())
        {
            KRTTrophyMonthButton tile = trophyMonthButtonTemplate.Create<KRTTrophyMonthButton>(tiles);
            tile.Init(month, currDateTime, argArchives);
            tile.SetSelectedCallback(SelectMonth);
            trophyMonthButtons[month] = tile;
        }
        PlaceTiles();
        // The cast needs Month values that match DateTime's 1 to 12.
        ShowMonth((Month)currDateTime.Month, resetScrollPosition: true);
        ForEachLayout(e =>
        {
            // The lambdas read currDisplayedYear when clicked, so a click steps from the year
            // shown at that moment.
            e.SetNextYearCallback(() => SetYear(currDisplayedYear + 1));
            e.SetPreviousYearCallback(() => SetYear(currDisplayedYear - 1));
            e.SetCloseButtonCallback(() => dismissCallback?.Invoke());
        });
    }

    public void SetHelpButtonCallback(Action argCallback) => ForEachLayout(e => e.SetHelpButtonCallback(argCallback));

    /// <summary>Returns to the current year and month.</summary>
    public void ResetTrophyRoom()
    {
        DateTime now = KRTServerTimeManager.instance.currentTime;
        currDisplayedYear = now.Year;
        foreach ((Month month, KRTTrophyMonthButton tile) in trophyMonthButtons)
            tile.SetYear(now.Year, (int)month == now.Month);
        PlaceTiles();
        ShowMonth((Month)now.Month, resetScrollPosition: true);
    }

    /// <summary>Shows a year and selects the current month or, in other years, the first viewable one.</summary>
    public void SetYear(int year)
    {
        currDisplayedYear = year;
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
        Month? chosen = null;
        foreach ((Month month, KRTTrophyMonthButton tile) in trophyMonthButtons)
        {
            tile.SetYear(year, selected: false);
            // In the current year only the current month passes; in another year the first enabled
            // tile does. If it is now May 2024, 2024 picks May, while 2023 with tiles enabled from
            // March picks March and skips the rest.
            if (year == currDateTime.Year ? (int)month != currDateTime.Month : chosen is not null || !tile.ItemMonthTileEnabled)
                continue;
            tile.selected = true;
            chosen = month;
        }
        ShowMonth(chosen ?? Month.January, resetScrollPosition: true);
    }

    /// <summary>Called when a month's tile is tapped.</summary>
    public void SelectMonth(Month month)
    {
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
        // Keeps the scroll position, so the tile list stays where the player tapped.
        ShowMonth(month, resetScrollPosition: false);
        foreach ((Month other, KRTTrophyMonthButton tile) in trophyMonthButtons)
        {
            if (other != month)
                tile.selected = false;
        }
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        // The tiles still sit under the previous layout until they are moved here.
        PlaceTiles();
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        // Only invokes the callback; the destruction happens in ViewWasDismissed. The result is
        // true even when there is no callback.
        dismissCallback?.Invoke();
        return true;
    }

    public virtual bool ShouldShowBannerAd() =>
        !(KRTUIManager.instance.isTablet && KRTUIManager.isLandscape) && currentlyDisplayedElement.areBannerAdsSupported;

    public virtual KRTAdManager.BannerAdPosition GetBannerAdPosition() => currentlyDisplayedElement.bannerAdPosition;

    public virtual void ShowBannerAd(KRTInternalBannerAdDefinition? argBanner) => ForEachLayout(e =>
    {
        if (e.areBannerAdsSupported)
            e.bannerAd?.Show(argBanner);
    });

    /// <summary>
    /// Covers layouts without banner support too, unlike ShowBannerAd.
    /// </summary>
    public virtual void HideBannerAd() => ForEachLayout(static e => e.bannerAd?.Hide());

    private void ShowMonth(Month month, bool resetScrollPosition) =>
        ForEachLayout(e => e.SetSelectedMonth(currDisplayedYear, month, resetScrollPosition));

    // The latest month comes first.
    private void PlaceTiles() => currentlyDisplayedElement.SetTrophyRoomButtons(trophyMonthButtons.Values.Reverse());
}
