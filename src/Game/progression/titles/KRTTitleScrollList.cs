/*
 * Builds the rows of a scrolling title picker and keeps row data, selection and panel height in
 * step. Init measures a row, fills the list and connects the scroller, which then asks for its
 * count, sizes and cells on demand. GenerateListData only rebuilds the data and resizes the panel,
 * so ReloadListData must follow it to redraw the rows. Clicks and tab changes edit the row objects
 * in place, repaint the visible cells and pass the choice on through the callbacks.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// The title list: the titles earned, and the next one with its name masked. It reads from the progression manager and reports the player's
/// selection to the progression bar.
/// </summary>
public class KRTTitleScrollList : Component
{
    public const int NUM_LOCKED_TITLES_TO_DISPLAY = 1;

    /// <summary>
    /// The index here is the scroller's row number, in the order of GetAllTitles.
    /// </summary>
    private readonly List<KRTTitleScrollListCell.CellViewData> listData = [];
    /// <summary>
    /// The same object as its row in listData, so a change of status here changes that row.
    /// </summary>
    private KRTTitleScrollListCell.CellViewData? selectedCellData;
    private KRTGender currentGender = KRTGender.Female;
    /// <summary>
    /// Both feed the panel height in GenerateListData. cellHeight stays 0 until Init has measured a
    /// sample row.
    /// </summary>
    private float currMinHeight, cellHeight;

    public RectTransform? tabAreaParent;

    /// <summary>Selects the female or male form of the titles.</summary>
    public KRTToggleGroup? toggleGender;

    public RectTransform scrollAreaParent = null!;
    public ListView scroller = null!;
    public Template cellTemplate = null!;
    public RectTransform resizeTransform = null!;

    /// <summary>The panel's height without rows and tabs.</summary>
    public float minimumHeight;

    public float tabAreaHeight;
    public int maxItemsBeforeScrolling = 6;

    /// <summary>The visible fraction of one extra row, which hints that the list scrolls.</summary>
    public float nextItemTeasePercentage = 0.5f;

    public Action<KRTTitleData>? titleSelected { get; set; }

    public Action<KRTGender>? genderSelected { get; set; }

    public Action<float>? scrollPercentChanged { get; set; }

    private static KRTProgressionManager progression => KRTProgressionManager.instance;

    /// <summary>The selected gender, or the fallback until the player has chosen.</summary>
    private static KRTGender ShownGender =>
        progression.GetTitleGenderSelected() is var chosen && chosen == KRTGender.Unknown ? progression.fallbackGender : chosen;

    /// <summary>The height of the content scrolled out above the viewport.</summary>
    private float ScrollPosition
    {
        // Position.Y is 1 at the top and 0 at the bottom, so it is flipped: with 400 hidden, a Y
        // of 0.75 gives 100.
        get => (1 - scroller.Position.Y) * HiddenHeight;
        // When nothing is hidden, the list is pinned to the top, which also avoids a division by
        // zero.
        set => scroller.Position = new Vector2(0, HiddenHeight > 0 ? 1 - value / HiddenHeight : 1);
    }

    /// <summary>
    /// Clamped to 0 for rows that do not fill the viewport.
    /// </summary>
    private float HiddenHeight => Math.Max(0, GetScrollViewTotalHeight() - (scroller.Viewport ?? scroller.Rect).Height);

    /// <summary>Runs once, before the list is shown for the first time.</summary>
    public void Init()
    {
        currentGender = ShownGender;
        if (toggleGender is { } tabs)
        {
            // This sets no callback; ReloadListData attaches it.
            tabs.Populate(
                [KRTLocalization.Get(LocKey.KRT.PROGRESSION_FEMALE), KRTLocalization.Get(LocKey.KRT.PROGRESSION_MALE)],
                GetToggleIndexForGender(currentGender));
        }
        // The row height comes from a temporary cell. It and the minimum height must be known
        // before GenerateListData, which computes the panel height from both.
        SceneObject sample = cellTemplate.Create(scroller.Object);
        cellHeight = sample.Rect.Height;
        sample.Destroy();
        RecomputeMinimumHeight();
        GenerateListData();
        // These callbacks read listData and cellHeight when called, so a rebuilt list needs no new
        // registration.
        scroller.Count = () => listData.Count;
        scroller.Size = _ => cellHeight;
        scroller.Cell = GetCellView;
        scroller.Changed.Add(HandleScrollListScrolled);
    }

    /// <summary>Rebuilds the row data and resizes the panel to fit.</summary>
    public void GenerateListData()
    {
        // KRTTitleData has no equality of its own, so Contains compares references: a title counts
        // as unlocked only if both progression calls return the same instance.
        HashSet<KRTTitleData> available = [.. progression.GetTitlesAvailableForLevel(progression.GetDeltaCurrentLevel())];
        int selected = progression.GetSelectedTitleID(), locked = 0;
        listData.Clear();
        foreach (KRTTitleData title in progression.GetAllTitles())
        {
            string text = progression.GetPlayerTitleForData(title);
            bool isNew = progression.IsTitleNew(title);
            // Tested first, so the selected title is shown as selected even if it is not among the
            // available ones.
            if (title.titleID == selected)
            {
                listData.Add(selectedCellData = new(KRTTitleScrollListCell.TitleState.Selected, title, text, isNew));
            }
            else if (available.Contains(title))
            {
                listData.Add(new(KRTTitleScrollListCell.TitleState.Unlocked, title, text, isNew));
            }
            else
            {
                // The mask is the first character of a localized text, which must therefore not be
                // empty.
                listData.Add(new(
                    KRTTitleScrollListCell.TitleState.Locked, title,
                    ObfuscateLockedTitleName(text, KRTLocalization.Get(LocKey.KRT.PROGRESSION_LOCKED_TITLE_CHAR)[0]),
                    KRTLocalization.Get(LocKey.KRT.PROGRESSION_BAR_LEVEL, title.levelEarned), isNew));
                // Ends the list at the last locked title allowed. Whatever follows in GetAllTitles
                // is left out, so earned titles have to come before locked ones.
                if (++locked == NUM_LOCKED_TITLES_TO_DISPLAY)
                    break;
            }
        }
        // With the default settings, 4 titles give a height of 4 rows, and 9 titles give 6.5.
        float rows = listData.Count < maxItemsBeforeScrolling ? listData.Count : maxItemsBeforeScrolling + nextItemTeasePercentage;
        resizeTransform.SetHeight(currMinHeight + cellHeight * rows);
    }

    /// <summary>
    /// Redraws listData as it stands and moves the tabs to the current gender, without rebuilding
    /// any rows.
    /// </summary>
    public void ReloadListData()
    {
        currentGender = ShownGender;
        if (toggleGender is { } tabs)
        {
            // Detaches the callback, because only a tap on a tab counts as choosing a gender.
            tabs.onSelectionChanged = null;
            tabs.SetToggleActive(GetToggleIndexForGender(currentGender));
            tabs.onSelectionChanged = HandleGenderToggleChanged;
        }
        // The scroll position depends on the panel's new height.
        Layout.Update();
        scroller.Reload();
    }

    /// <summary>Scrolls the selected title to the middle.</summary>
    public void ScrollToSelectedItem()
    {
        // IndexOf finds the row by reference. Without a selection, the list goes to the top.
        int row = selectedCellData is null ? 0 : listData.IndexOf(selectedCellData);
        // With 6 visible rows, row 10 leaves 10 - 3 = 7 rows above the viewport. The limits keep
        // the first and last rows from scrolling too far.
        ScrollPosition = Math.Min(HiddenHeight, Math.Max(0, row - maxItemsBeforeScrolling / 2) * cellHeight);
    }

    /// <summary>
    /// Takes a fraction of the total height, as scrollPercentChanged reports it: 0.5 of 10 rows
    /// puts 5 rows above the viewport, if that many can be hidden.
    /// </summary>
    public void ScrollToPercent(float argPercent) => ScrollPosition = Math.Min(HiddenHeight, GetScrollViewTotalHeight() * argPercent);

    public void StopScrolling() => scroller.Stop();

    public bool TitlesListFrameRateBlocker() => scroller.IsScrolling;

    public float GetScrollViewTotalHeight() => cellHeight * listData.Count;

    public void RecomputeMinimumHeight() => currMinHeight = minimumHeight + (tabAreaParent is { Object.Active: true } ? tabAreaHeight : 0);

    public void SetTabAreaVisible(bool argVisible)
    {
        if (tabAreaParent is not { } tabs)
            return;
        tabs.Object.Active = argVisible;
        // With tabs 80 high and a HighOffset.Y of -10, the room is 90. With the tabs hidden, the
        // top inset copies the bottom one.
        float room = argVisible ? tabs.Height - tabs.HighOffset.Y : scrollAreaParent.LowOffset.Y;
        scrollAreaParent.HighOffset = scrollAreaParent.HighOffset with { Y = -room };
        // Updates only the stored minimum; the panel itself is resized by the next
        // GenerateListData.
        RecomputeMinimumHeight();
    }

    /// <summary>
    /// The indexes must match the order of the labels in Init: female first, then male. Unknown
    /// falls on the female tab.
    /// </summary>
    public static int GetToggleIndexForGender(KRTGender argGender) => argGender is KRTGender.Unknown or KRTGender.Female ? 0 : 1;

    public static KRTGender GetGenderForToggleIndex(int argIndex) => argIndex == 0 ? KRTGender.Female : KRTGender.Male;

    /// <summary>Replaces every character except white space with the mask.</summary>
    public static string ObfuscateLockedTitleName(string argTitle, char argMask) =>
        string.Create(argTitle.Length, (argTitle, argMask), static (letters, from) =>
        {
            for (int i = 0; i < letters.Length; i++)
                letters[i] = char.IsWhiteSpace(from.argTitle[i]) ? from.argTitle[i] : from.argMask;
        });

    public void HandleCellClicked(KRTTitleScrollListCell argCell)
    {
        if (argCell.data is not { } clicked)
            return;
        // The old row is reset before the new one is marked, so a click on the row already
        // selected leaves it selected.
        if (selectedCellData is { } before)
            before.cellStatus = KRTTitleScrollListCell.TitleState.Unlocked;
        clicked.cellStatus = KRTTitleScrollListCell.TitleState.Selected;
        clicked.isNew = false;
        selectedCellData = clicked;
        RefreshVisibleCells();
        titleSelected?.Invoke(clicked.source);
    }

    public void HandleGenderToggleChanged(int argIndex)
    {
        if (toggleGender is not { Object.ActiveInTree: true })
            return;
        // Compares with the stored choice, not the one shown. While that is Unknown, a tap on
        // either tab is reported, even if it matches the fallback gender.
        currentGender = progression.GetTitleGenderSelected();
        KRTGender chosen = GetGenderForToggleIndex(argIndex);
        if (chosen == currentGender)
            return;
        currentGender = chosen;
        genderSelected?.Invoke(chosen);
        ChangeGenderOfTitleData();
    }

    public void ChangeGenderOfTitleData()
    {
        foreach (KRTTitleScrollListCell.CellViewData row in listData)
        {
            // Locked rows keep their masked text, because the real name would reveal the title.
            if (row.cellStatus != KRTTitleScrollListCell.TitleState.Locked)
                row.titleName = progression.GetPlayerTitleForData(row.source, currentGender);
        }
        RefreshVisibleCells();
    }

    private void HandleScrollListScrolled()
    {
        // An empty list has no height to divide by. The fraction stays below 1: if 6.5 of 10 rows
        // fit, the bottom reports 0.35.
        if (GetScrollViewTotalHeight() > 0)
            scrollPercentChanged?.Invoke(ScrollPosition / GetScrollViewTotalHeight());
    }

    private SceneObject GetCellView(int index)
    {
        KRTTitleScrollListCell cell = scroller.Take<KRTTitleScrollListCell>(cellTemplate);
        // A cell that already has a handler keeps it, and assigning the data then redraws the
        // cell.
        cell.viewClicked ??= HandleCellClicked;
        cell.data = listData[index];
        return cell.Object;
    }

    /// <summary>
    /// Rows out of view need no repaint, since GetCellView draws them from listData when they are
    /// next requested.
    /// </summary>
    private void RefreshVisibleCells()
    {
        foreach ((_, SceneObject cell) in scroller.Visible)
            cell.Get<KRTTitleScrollListCell>()?.RefreshCellView();
    }
}
