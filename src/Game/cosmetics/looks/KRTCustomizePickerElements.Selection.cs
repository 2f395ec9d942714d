/*
 * Tracks the selected cell, scrolls to it and frames it with the selector. Cell positions are only
 * known after layout, so PerformFrameDelayLayout runs LayOut as a routine that spans two frames:
 * it scrolls first, then selects the design in use and frames the rows. A tap takes the same
 * HandleItemSelected path but also triggers the preview. Animated scrolls requested during a pass
 * wait until it ends. The cell fields point into the pool, so LoadContentForType clears the scroll
 * target and the selection before cells are reused.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Extensions.EngineUI;
using Options = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace KRT.UI;

// Scrolls to the selected design and moves the selector to it, once the layout is done.
public partial class KRTCustomizePickerElements
{
    public delegate void SelectedItemChangedDelegate(KRTCustomizeItem argItem);

    private const float SCROLL_DURATION = 1.5f, SCROLL_DELAY = 0.25f;

    /// <summary>
    /// In LayOut, scrollToItem takes precedence over selectedItemView as the target.
    /// postLayoutAnimateScrollItem holds an animated scroll until the running pass is done.
    /// </summary>
    private KRTCustomizeItem? scrollToItem, postLayoutAnimateScrollItem, selectedItemView;
    /// <summary>
    /// True makes the next pass start from the top and scroll to its target even if that is
    /// visible. Changing tabs sets it again.
    /// </summary>
    private bool needsToScrollToActiveItem = true;
    /// <summary>
    /// Not null while a layout pass is pending; SetAnimateScrollToId uses this to decide whether to
    /// wait.
    /// </summary>
    private Routine? activeLayoutRoutine;
    private SelectedItemChangedDelegate? itemSelected;
    private Action? previewAction;

    public void SetItemSelected(SelectedItemChangedDelegate? argCallback) => itemSelected = argCallback;

    public void SetPreviewButtonCB(Action? argCallback) => previewAction = argCallback;

    /// <summary>Selects the cell of a design. For a design that fills a row, that is its last cell.</summary>
    public void SetSelectedItemWithOption(KRTResourceDefinition? argOption)
    {
        if (argOption is null)
            return;
        // Does not stop at the first match: each cell of a row has the same design, and the last
        // one has to win, as in LoadOption.
        foreach (KRTCustomizeItem item in activeViews)
        {
            if (item.Model?.UniqueId != argOption.UniqueId)
                continue;
            selectedItemView = item;
            MoveSelectorToItem(item);
        }
    }

    public void SetScrollToId(int argId)
    {
        if (FindItem(argId) is not { } item)
            return;
        scrollToItem = item;
        PerformFrameDelayLayout();
    }

    public void SetAnimateScrollToId(int argId)
    {
        if (FindItem(argId) is not { } item)
            return;
        if (activeLayoutRoutine is null)
            AnimateScrollToAnimatePosition(item);
        else
            postLayoutAnimateScrollItem = item;
    }

    protected override void OnCreate() => KRTGameManagerBase.instance.FrameRateLimiterObserveScrollRect(scrollRect);

    protected override void OnEnable()
    {
        activeLayoutRoutine?.Stop();
        // A routine left here from before would make SetAnimateScrollToId wait for a pass that no
        // longer runs.
        activeLayoutRoutine = null;
        darkModeButton.Object.Active = KRTGameLogic.instance.darkModeAvailable;
        MoveSelectorToItem(null);
        PerformFrameDelayLayout();
    }

    private KRTCustomizeItem? FindItem(int id) => activeViews.Find(item => item.Model?.UniqueId == id);

    private void PerformFrameDelayLayout()
    {
        // Nothing is started while the picker is hidden; OnEnable starts the pass when it is
        // shown.
        if (!Object.ActiveInTree)
            return;
        // A newer request replaces the pending pass, so two passes never scroll against each
        // other.
        activeLayoutRoutine?.Stop();
        activeLayoutRoutine = Run(LayOut());
    }

    private IEnumerator<Wait> LayOut()
    {
        scrollRect.Stop();
        Layout.Update();
        yield return Wait.NextFrame;

        KRTCustomizeItem? target = scrollToItem ?? selectedItemView;
        bool isLong = scrollRect.Content is { } content && content.Height >= scrollRect.Rect.Height, isFirst = needsToScrollToActiveItem;
        if (isFirst)
            scrollRect.ResetToTop();
        needsToScrollToActiveItem = false;
        // Content shorter than the view needs no scrolling. After the first pass, a target that is
        // already visible leaves the player's scroll position alone.
        if (isLong && target.Live() is { } shown && (isFirst || !scrollRect.isItemVisible(shown.Rect)))
        {
            // Half the cell's height in canvas scale: a height of 200 at scale 0.5 gives 200 / 2 *
            // 0.5 = 50.
            var offset = new Vector2(0, shown.ScrollToSizer.Height / 2 * KRTCoordinatesUtil.CanvasScale);
            scrollRect.AutoPositionToItem(shown.ScrollToSizer, useViewportSize: false, offset);
        }
        yield return Wait.NextFrame;

        // Tells the owner which design is selected, but without the preview, since the player has
        // not tapped anything.
        HandleItemSelected(GetCurrentlyDisplayedCustomizeItem(), argPreview: false);
        Layout.Update();
        scrollRect.Edge = Edge.Elastic;
        LayoutRowButtonsIfNeeded();
        activeLayoutRoutine = null;
        if (postLayoutAnimateScrollItem is { } item)
            AnimateScrollToAnimatePosition(item);
        postLayoutAnimateScrollItem = null;
    }

    /// <summary>Returns the cell of the design now in use, or else the selected cell.</summary>
    private KRTCustomizeItem? GetCurrentlyDisplayedCustomizeItem()
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        KRTResourceDefinition? current = currentLayoutParams is null ? null : currentType switch
        {
            Options.CardFace => logic.CurrentCardFace,
            Options.CardBack => logic.CurrentCardBack,
            Options.Backgrounds => logic.CurrentBackground,
            _ => null,
        };
        // Without a selected cell the result is null, even if a design is in use. If the design in
        // use has no cell in the grid, the selected cell stays.
        return current is null || selectedItemView is null || selectedItemView.Model?.UniqueId == current.UniqueId
            ? selectedItemView : FindItem(current.UniqueId) ?? selectedItemView;
    }

    private void HandleItemSelected(KRTCustomizeItem argItem) => HandleItemSelected(argItem, argPreview: true);

    private void HandleItemSelected(KRTCustomizeItem? argItem, bool argPreview)
    {
        selectedItemView = argItem;
        if (argItem is null)
            return;
        MoveSelectorToItem(argItem);
        if (currentLayoutParams is null)
        {
            KRTLogger.LogError("UI Customization - Item was selected without a customization layout selected");
            return;
        }
        itemSelected?.Invoke(argItem);
        if (argPreview)
            previewAction?.Invoke();
    }

    private void MoveSelectorToItem(KRTCustomizeItem? item)
    {
        selector.Object.Active = item is not null;
        if (item is null)
            return;
        int index = activeViews.IndexOf(item);
        // Outside row mode, or for a cell that is not in the grid's list, only the cell itself is
        // framed.
        if (!IsInRows || index < 0)
        {
            selector.TargetSelection(item.Rect);
            return;
        }
        // Integer division finds the start of the row: index 6 with 4 columns gives 6 / 4 * 4 = 4,
        // so cells 4 to 7 are framed. Min keeps the last index inside the list.
        int columns = currentLayoutParams!.columnCount, first = index / columns * columns;
        selector.TargetSelectionRow(activeViews[first].Rect, activeViews[Math.Min(first + columns, activeViews.Count) - 1].Rect);
    }

    private void LayoutRowButtonsIfNeeded()
    {
        if (!IsInRows)
            return;
        int columns = currentLayoutParams!.columnCount;
        // Button i covers cells i * columns to (i + 1) * columns - 1. Only full rows are framed:
        // 10 cells in 4 columns give rows 0 and 1.
        for (int i = 0; i < activeRowButtons.Count && (i + 1) * columns <= activeViews.Count; i++)
        {
            KRTCustomizeSelector.Frame(
                activeRowButtons[i].Rect, activeViews[i * columns].Rect, activeViews[(i + 1) * columns - 1].Rect,
                selector.selectorSizeIncrease);
        }
        // The selector and its check mark are drawn over the borders of the row buttons.
        selector.Object.Index = optionsLayout.Object.Children.Count - 1;
    }

    private void AnimateScrollToAnimatePosition(KRTCustomizeItem item)
    {
        if (scrollRect.Content is not { } content)
            return;
        Vector2 to = scrollRect.GetAnchoredPositionToScrollToItem(item.Rect, useViewportSize: false, Vector2.Zero);
        // Stops at the end of the content: with a height of 1000 in a view of 400, Y goes no
        // further than 600.
        to.Y = Math.Min(to.Y, content.Height - (scrollRect.Viewport ?? scrollRect.Rect).Height);
        KRTAnchoredPositionTweener
            .GetPooledTween(content.AnchoredPosition, to, content, SCROLL_DURATION, SCROLL_DELAY, KRTTweenerBase.TweenEasing.CubeOut)
            .Start();
    }
}
