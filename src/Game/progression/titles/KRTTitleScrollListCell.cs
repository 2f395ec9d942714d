/*
 * Draws one title row from a CellViewData object that it shares with the list. Assigning data
 * redraws the cell, but later changes to the shared object show only after a call to
 * RefreshCellView. A click goes from the button through OnCellClicked to viewClicked, which
 * receives the cell so that the handler can read its data.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>One row of the title list.</summary>
public class KRTTitleScrollListCell : Component
{
    public enum TitleState { Unlocked, Selected, Locked }

    /// <summary>The data of one row.</summary>
    public sealed class CellViewData(TitleState cellStatus, KRTTitleData source, string titleName, string lvlUnlock, bool isNew)
    {
        /// <summary>
        /// For rows that are not locked, which show no level text.
        /// </summary>
        public CellViewData(TitleState cellStatus, KRTTitleData source, string titleName, bool isNew)
            : this(cellStatus, source, titleName, "", isNew) { }

        public TitleState cellStatus { get; set; } = cellStatus;

        public string titleName { get; set; } = titleName;

        /// <summary>The text of the level that unlocks a locked title.</summary>
        public string lvlUnlock { get; } = lvlUnlock;

        public KRTTitleData source { get; } = source;

        public bool isNew { get; set; } = isNew;
    }

    private CellViewData? _data;

    public SceneObject selectedCheck = null!;
    public SceneObject newBadge = null!;
    public Image selectedCellBG = null!;
    public KRTButton buttonCell = null!;
    public Color normalBGColor = Color.White;
    public Color selectedBGColor = Color.White;
    public Color textColorNormal = Color.White;
    public Color textColorLocked = Color.White;
    public Label titleName = null!;
    public Label titleLvl = null!;

    public Action<KRTTitleScrollListCell>? viewClicked { get; set; }

    public CellViewData? data
    {
        get => _data;
        set
        {
            _data = value;
            RefreshCellView();
        }
    }

    public virtual void RefreshCellView()
    {
        // Without data, the cell keeps its present look.
        if (data is not { } row)
            return;
        bool isLocked = row.cellStatus == TitleState.Locked;
        titleName.Text = row.titleName;
        titleLvl.Object.Active = isLocked;
        titleLvl.Text = row.lvlUnlock;
        newBadge.Active = row.isNew;
        // The list's click handler does not check for locked rows, so this is what keeps a tap
        // from selecting one.
        buttonCell.Interactable = !isLocked;
        RefreshTitleLevelTextColor();
        RefreshSelectedCell();
    }

    public virtual void RefreshTitleLevelTextColor() =>
        titleName.Color = data?.cellStatus == TitleState.Locked ? textColorLocked : textColorNormal;

    /// <summary>
    /// Without data, the comparison is false and the cell gets its normal background.
    /// </summary>
    public virtual void RefreshSelectedCell()
    {
        bool isSelected = data?.cellStatus == TitleState.Selected;
        selectedCheck.Active = isSelected;
        selectedCellBG.Color = isSelected ? selectedBGColor : normalBGColor;
    }

    public void OnCellClicked() => viewClicked?.Invoke(this);

    protected override void OnCreate() => buttonCell.Clicked.Add(OnCellClicked);
}
