/*
 * Turns the designs of one type into grid cells taken from pools. LoadContentForType collects and
 * sorts the designs, sets up the grid, returns the old cells, fetches new ones and then starts the
 * delayed layout pass. In row mode a design gets one cell per shown asset plus a button that spans
 * the row. The order of activeViews matches the order in the grid, and the selection code computes
 * rows from it.
 */
using KRT.Common;
using Options = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace KRT.UI;

// Fills the grid with the designs of one customization type.
public partial class KRTCustomizePickerElements
{
    private readonly List<KRTCustomizeItem> activeViews = [];
    private readonly List<KRTCustomizeRowItem> activeRowButtons = [];
    private readonly List<KRTResourceDefinition> currentOptions = [];
    private KRTPool<KRTCustomizeItem>? viewPool;
    private KRTPool<KRTCustomizeRowItem>? rowButtonPool;
    private CustomizationLayoutParams? currentLayoutParams;
    private Options currentType;

    /// <summary>
    /// With a column count of 0 there is no fixed row length to divide by, so such a layout is
    /// treated as single cells even if selectRow is set.
    /// </summary>
    private bool IsInRows => currentLayoutParams is { selectRow: true, columnCount: > 0 };

    public virtual void LoadContentForType(Options argType, KRTCustomizationOptions argOptions, KRTResourceDefinition? argSelected)
    {
        // Runs before the layout check, so a type without a layout still replaces currentOptions
        // and clears the selection, but leaves the old cells in the grid.
        GetCustomizationOptionsForType(argType, argOptions);
        currentType = argType;
        currentLayoutParams = GetLayoutParamsForType(argType);
        // The cells are about to be reused for other designs.
        scrollToItem = selectedItemView = null;
        if (currentLayoutParams is not { } layout)
            return;
        // The pools are made on the first load and kept, so later loads reuse the cells. FetchItem
        // and ReleaseItem keep the active lists in step with them.
        viewPool ??= new KRTPool<KRTCustomizeItem>(
            () => optionTemplate.Create<KRTCustomizeItem>(optionsLayout.Object),
            DestroyItem, item => FetchItem(item, activeViews), ReleaseItem);
        rowButtonPool ??= new KRTPool<KRTCustomizeRowItem>(
            () => rowSpanningButtonTemplate.Create<KRTCustomizeRowItem>(optionsLayout.Object),
            null, item => FetchItem(item, activeRowButtons), ReleaseItem);

        // This value is static and the previewer sets it to its own card size, so it is set again
        // here before any cell is filled.
        if (argType is Options.CardFace or Options.CardBack)
            KRTCardLayoutDefinition.matchWidthHeight = KRTUIManager.instance.UIToScreenSpace(layout.gridCellSize);
        SetLayoutConfigurationForType(layout);
        // Clamped only while the content changes; LayOut makes the edge elastic again at its end.
        scrollRect.Edge = Edge.Clamped;
        MoveSelectorToItem(null);
        ReturnAllViewsToPool();

        if (onCustomImageButtonPressedCB is not null && TakesPhotos(argType, argOptions))
        {
            // Fetched before the designs, so the photo cell comes first in the grid and in
            // activeViews.
            KRTCustomizeItem photo = viewPool.Fetch();
            photo.itemClicked = _ => OnCustomImageButtonSelected();
            photo.LoadCreateCustomButton(layout);
        }
        foreach (KRTResourceDefinition option in currentOptions)
            LoadOption(option, layout, argOptions.reverseCardFaceOrder, argSelected);
        PerformFrameDelayLayout();
    }

    public void ReturnAllViewsToPool()
    {
        // Releasing a cell removes it from activeViews, which is what ends this loop. Taking the
        // last one avoids shifting the rest of the list.
        while (activeViews.Count > 0)
            viewPool?.Return(activeViews[^1]);
        while (activeRowButtons.Count > 0)
            rowButtonPool?.Return(activeRowButtons[^1]);
    }

    public void CleanupResources() => ReturnAllViewsToPool();

    private void LoadOption(KRTResourceDefinition option, CustomizationLayoutParams layout, bool reversed, KRTResourceDefinition? selected)
    {
        IReadOnlyList<string> names = option.GetCustomizationUIAssetNames(layoutType.orientation);
        // A row that cannot hold all assets shows the last ones.
        int count = IsInRows ? Math.Min(names.Count, layout.columnCount) : names.Count, start = names.Count - count;
        KRTCustomizeItem? item = null;
        for (int i = 0; i < count; i++)
        {
            item = viewPool!.Fetch();
            item.itemClicked = HandleItemSelected;
            item.IsLastItemInRow = IsInRows && i == count - 1;
            // With 5 assets and 4 columns, count is 4 and start is 1: the cells show assets 1, 2,
            // 3, 4, or 4, 3, 2, 1 when reversed (counted from 0).
            item.LoadViewForData(option, names[reversed ? names.Count - 1 - i : start + i], layout);
        }
        // The last cell stands for the whole design: the row button passes its taps to it, and it
        // becomes the selected item below.
        if (IsInRows)
            rowButtonPool!.Fetch().itemInRow = item;
        if (option.UniqueId == selected?.UniqueId)
            selectedItemView = item;
    }

    private static bool TakesPhotos(Options type, KRTCustomizationOptions options) => type switch
    {
        Options.Backgrounds => options.customBackgroundImageSelectionEnabled,
        Options.CardBack => options.customCardBackImageSelectionEnabled,
        _ => false,
    };

    private CustomizationLayoutParams? GetLayoutParamsForType(Options type)
    {
        CustomizationLayoutParams? found = Array.Find(layoutConfigurations, l => l.Type == type);
        if (found is null)
            KRTLogger.LogErrorFormat("Unable to get UI customization layout for type: {0}", type);
        return found;
    }

    /// <summary>
    /// Keeps only active designs that suit the device. The sort is stable, so designs with equal
    /// DisplayOrder stay in the order the options gave them.
    /// </summary>
    private void GetCustomizationOptionsForType(Options type, KRTCustomizationOptions options)
    {
        IReadOnlyList<KRTResourceDefinition> all = type switch
        {
            Options.CardFace => options.GetCustomizationCardFaces(),
            Options.CardBack => options.GetCustomizationCardBacks(),
            Options.Backgrounds => options.GetCustomizationBackgrounds(),
            _ => [],
        };
        currentOptions.Clear();
        currentOptions.AddRange(all
            .Where(static o => o.IsActive && o.IsOptionAvailableForDeviceType())
            .OrderBy(static o => o.DisplayOrder));
    }

    private void SetLayoutConfigurationForType(CustomizationLayoutParams layout)
    {
        optionsLayout.Cell = layout.gridCellSize;
        optionsLayout.Gap = layout.gridCellSpacing;
        // With 4 columns and 2 rows abreast the grid has 8 columns in groups of 4. A column count
        // of 0 gives 0 columns, and the cells fill the width.
        optionsLayout.Columns = Math.Max(0, layout.columnCount) * layout.rowsAbreast;
        optionsLayout.Group = Math.Max(0, layout.columnCount);
        optionsLayout.GroupGap = layout.gapAbreast;
        optionsLayout.Align = layout.columnCount > 0 ? Align.Top : Align.TopLeft;
    }

    private void FetchItem<T>(T item, List<T> active) where T : Component
    {
        active.Add(item);
        // A reused cell still has its old place among the children. Moving it to the end makes the
        // grid order follow the fetch order.
        item.Object.Index = optionsLayout.Object.Children.Count - 1;
        item.Object.Active = true;
        // Clears what an earlier use in a row may have left. LoadOption sets the flag again for
        // designs, but the photo cell relies on this reset.
        if (item is KRTCustomizeItem cell)
            cell.IsLastItemInRow = false;
    }

    private void ReleaseItem(KRTCustomizeItem item)
    {
        activeViews.Remove(item);
        item.itemClicked = null;
        item.ResetView();
        item.Object.Active = false;
    }

    private void ReleaseItem(KRTCustomizeRowItem item)
    {
        activeRowButtons.Remove(item);
        item.itemInRow = null;
        item.Object.Active = false;
    }

    private static void DestroyItem(KRTCustomizeItem item) => item.itemClicked = null;
}
