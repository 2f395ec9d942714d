/*
 * Runs one month's tile, keeping cached data apart from drawing. Init stores the month and
 * archives, hooks up the click and calls SetYear, which refreshes the cache through
 * UpdateInformation and draws through UpdateUi. Setting selected only redraws from the cache, so
 * after a change in the archives UpdateInformation must come first. A click selects this tile and
 * reports its month to the callback; the tile does not deselect others.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI.DailyChallenges;

namespace KRT.UI.TrophyRoom;

/// <summary>The tile of one month in the trophy room.</summary>
public class KRTTrophyMonthButton : Component
{
    private KRTDailyChallengesArchives dailyChallengeArchives = null!;
    private DateTime currDateTime;
    private Action<Month>? selectedCallback;
    private TrophyImages trophyImage;
    private bool _selected;
    private int year, completedDays;

    public Button button = null!;
    public Label monthTitle = null!;
    public Label crownCount = null!;
    public Image headerBackground = null!;
    public KRTHotSwapImage trophyImageBank = null!;
    public KRTTrophyMonthView trophyView = null!;
    public Image trophy = null!;
    public KRTHotSwapImage backgroundSelectedImageBank = null!;
    public ColorStates crownTextColor = new();
    public ColorStates headerTextColor = new();
    public ColorStates trophyColors = new();

    public Month month { get; private set; } = Month.January;

    /// <summary>Whether the month is viewable. Other months' tiles are hidden.</summary>
    public bool ItemMonthTileEnabled { get; private set; } = true;

    public bool selected
    {
        get => _selected;
        set
        {
            _selected = value;
            UpdateUi();
        }
    }

    /// <summary>
    /// Valid only once SetYear has run: the year starts at 0, which DateTime rejects with an
    /// exception.
    /// </summary>
    private DateTime First => new(year, (int)month, 1);

    public void Init(Month month, DateTime now, KRTDailyChallengesArchives archives)
    {
        (this.month, currDateTime, dailyChallengeArchives) = (month, now, archives);
        // Must precede SetYear, whose redraw may already load an unselected trophy with this tint.
        trophyView.disabledTint = trophyColors.DisabledColor;
        button.Clicked.Add(MonthSelected);
        // Starts in the current year with the current month selected: in March, only the tile for
        // March begins selected.
        SetYear(now.Year, (int)month == now.Month);
    }

    public void SetSelectedCallback(Action<Month> callback) => selectedCallback = callback;

    /// <summary>
    /// Sets the _selected field and not the property, whose setter would redraw from the previous
    /// year's cache before UpdateInformation has replaced it.
    /// </summary>
    public void SetYear(int year, bool selected)
    {
        (this.year, _selected) = (year, selected);
        UpdateInformation();
        UpdateUi();
    }

    public void UpdateInformation()
    {
        trophyImage = TrophyImagesMethods.GetTrophyImageType(dailyChallengeArchives.GetCurrentTrophyForMonth(First), selected);
        completedDays = dailyChallengeArchives.GetNumEarnedCrownsForMonth(First);
        // Both ends of the viewable range are inclusive.
        ItemMonthTileEnabled = First >= dailyChallengeArchives.GetOldestViewableMonth(currDateTime) &&
            First <= dailyChallengeArchives.GetNewestViewableMonth(currDateTime);
        button.Interactable = button.Object.Active = ItemMonthTileEnabled;
    }

    public void UpdateUi()
    {
        SetEnabled();
        SetBackground();
        SetMonthText();
        SetCounterText(completedDays);
        SetTrophyImage(trophyImage);
    }

    public void MonthSelected()
    {
        // The setter redraws at once, so the tile already looks selected when the callback runs.
        selected = true;
        selectedCallback?.Invoke(month);
    }

    /// <summary>
    /// A trophy passed in here is drawn but not cached, so the next UpdateUi shows the cached one
    /// again.
    /// </summary>
    public void SetTrophyImage(KRTDailyChallengeTrophyType trophyType) =>
        SetTrophyImage(TrophyImagesMethods.GetTrophyImageType(trophyType, selected));

    private void SetEnabled()
    {
        headerBackground.Enabled = ItemMonthTileEnabled;
        monthTitle.Color = ColorOf(headerTextColor);
    }

    private void SetBackground() => backgroundSelectedImageBank.SwapTo(selected ? SelectedImages.Selected : SelectedImages.NotSelected);

    private void SetMonthText() => monthTitle.Text = KRTLocalization.GetMonthName((int)month, titleCase: true);

    private void SetCounterText(int crowns)
    {
        crownCount.Color = ColorOf(crownTextColor);
        crownCount.Text = KRTLocalization.Get(
            LocKey.KRT.TROPHY_MONTH_TILE_CROWN_COUNT_FORMAT, crowns, dailyChallengeArchives.GetMaxNumCrownsForMonth(First));
    }

    private void SetTrophyImage(TrophyImages image)
    {
        bool hasTrophy = image.IsTrophy();
        trophyView.Object.Active = hasTrophy;
        trophy.Object.Active = !hasTrophy;
        if (hasTrophy)
        {
            // An unselected tile shows its trophy as disabled, which tints it with
            // trophyColors.DisabledColor from Init.
            trophyView.LoadTrophy(month, KRTTrophyMonthView.ConvertTrophyImageToViewTime(image), withWreath: true, isDisabled: !selected);
            return;
        }
        // The placeholder is chosen again here because the selection can change without
        // UpdateInformation: a cached None must become SelectedNone once the tile is selected.
        trophyImage = selected ? TrophyImages.SelectedNone : TrophyImages.None;
        trophy.Color = ColorOf(trophyColors);
        trophyImageBank.SwapTo(trophyImage);
    }

    /// <summary>
    /// Disabled takes precedence over selected, so a month that is not viewable gets the disabled
    /// color even when selected.
    /// </summary>
    private Color ColorOf(ColorStates colors) =>
        !ItemMonthTileEnabled ? colors.DisabledColor : selected ? colors.SelectedColor : colors.EnabledColor;
}
