/*
 * Builds the grid of puzzle cells in one layout and answers clicks on them. Each time the layout
 * is enabled, LoadContentForType rebuilds the cells and marks the picture definitions as in
 * progress or locked; the cells and the detail view rely on those marks. A click opens the detail
 * view, which gets HandleItemChanged to find neighbouring puzzles in the same order as the grid.
 * CleanupResources frees the cells and clears the marks.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the puzzle gallery.</summary>
public class KRTPuzzleGalleryElements : KRTMultiLayoutElementBase
{
    private const float FULL_BEVEL = 1;

    /// <summary>The cells in display order.</summary>
    private readonly List<KRTCustomizeItem> activeViews = [];
    /// <summary>
    /// Rendered for the one cell in progress and owned here; ReleaseCells disposes it.
    /// </summary>
    private Texture? inProgressPuzzleTexture;
    private Action? cancelButtonCB;

    public ScrollView scrollRect = null!;
    public Grid optionsLayout = null!;

    /// <summary>The template of one cell.</summary>
    public Template optionTemplate = null!;

    public Label inProgressText = null!;
    public KRTTextButton cancelButton = null!;

    private static KRTPuzzleManager puzzles => KRTPuzzleManager.instance;

    /// <summary>
    /// Evaluated anew at each enumeration. Without customization options the sequence is empty.
    /// </summary>
    private static IEnumerable<KRTBackgroundDefinition> AllPuzzleResourceDefinitions =>
        (KRTGameLogic.instance.playCustomizationOptions?.GetCustomizationBackgrounds() ?? [])
            .Where(static picture => picture.IsPuzzleUnlockOption && picture.IsOptionAvailableForDeviceType())
            .OrderBy(static picture => picture.DisplayOrder);

    public void SetCancelButtonCB(Action argCallback)
    {
        // Kept as well as wired to the button, because the detail view's cancel callback runs it
        // too.
        cancelButtonCB = argCallback;
        cancelButton.Clicked.Add(argCallback);
    }

    public void LoadContentForType()
    {
        ReleaseCells();
        // If puzzle 12 is in progress, 13 is next and 12 has no piece yet, the pair becomes (-1,
        // 12): 12 appears locked, and 13 is left out unless its background is active.
        int inProgress = puzzles.GetCustomizationIDForInProgressPuzzle(), next = puzzles.GetCustomizationIDForNextPuzzle();
        // A puzzle without any piece is shown as locked, so that its image is not revealed.
        if (puzzles.currPuzzleProgress?.GetNumPiecesCompleted() == 0)
            (inProgress, next) = (-1, inProgress);
        foreach (KRTBackgroundDefinition picture in AllPuzzleResourceDefinitions)
        {
            // The flags are written to definitions shared with the customization options. All
            // three are set for each picture, so marks from an earlier load do not linger.
            picture.IsPuzzleGalleryPuzzle = true;
            picture.IsInProgress = picture.UniqueId == inProgress;
            picture.IsLocked = picture.UniqueId == next;
            if (picture.IsInProgress)
            {
                picture.currProgressAmount = puzzles.currPuzzleProgress!.GetNumPiecesCompleted();
                picture.fullProgressAmount = puzzles.currPuzzleProgress.puzzleShape.numPieces;
            }
            // Puzzles beyond the next one match none of these and get no cell.
            if (picture.IsInProgress || picture.IsLocked || picture.IsActive)
                AddCell(picture);
        }
        inProgressText.Text = puzzles.HasIncompletePuzzles
            ? KRTLocalization.Get(LocKey.KRT.PUZZLE_NUM_UNLOCKED, puzzles.GetNumPuzzlesCompleted(), puzzles.GetNumPuzzles())
            : KRTLocalization.Get(LocKey.KRT.PUZZLE_ALL_UNLOCKED);
    }

    public void HandleItemSelected(KRTCustomizeItem argItem)
    {
        // A cell without a model ignores the click.
        if (argItem.Model is not { } picture)
            return;
        KRTUIManager ui = KRTUIManager.instance;
        if (!picture.IsLocked)
        {
            ui.ShowPuzzleGalleryDetail(picture, () => cancelButtonCB?.Invoke(), HandleItemChanged);
            return;
        }
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage("Message Box Images/img_KRT_ui_v5_img_messagebox_puzzle_piece")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.PUZZLE_IS_LOCKED))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.PUZZLE_CONTINUE_PLAYING))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2Active(false));
    }

    /// <summary>Returns the next or previous puzzle, or null if there is none or it is locked.</summary>
    public KRTResourceDefinition? HandleItemChanged(KRTResourceDefinition argPicture, bool argForward)
    {
        // The check on place is needed because FindIndex gives -1 for an unknown picture, and a
        // step forward from there would wrongly land on cell 0. From cell 0, a step back gives -1
        // and so null.
        int place = activeViews.FindIndex(cell => cell.Model == argPicture), other = place + (argForward ? 1 : -1);
        if (place < 0 || other < 0 || other >= activeViews.Count)
            return null;
        // A locked neighbour ends the paging; the search does not skip over it.
        return activeViews[other].Model is { IsLocked: false } found ? found : null;
    }

    public void CleanupResources()
    {
        ReleaseCells();
        foreach (KRTBackgroundDefinition picture in AllPuzzleResourceDefinitions)
            picture.IsInProgress = picture.IsLocked = picture.IsPuzzleGalleryPuzzle = false;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        KRTGameManagerBase.instance.FrameRateLimiterObserveScrollRect(scrollRect);
    }

    protected override void OnEnable() => LoadContentForType();

    private void AddCell(KRTBackgroundDefinition picture)
    {
        KRTCustomizeItem cell = optionTemplate.Create<KRTCustomizeItem>(optionsLayout.Object);
        cell.itemClicked = HandleItemSelected;
        var layout = new KRTCustomizePickerElements.CustomizationLayoutParams
        {
            gridCellSize = optionsLayout.Cell, gridCellSpacing = optionsLayout.Gap, cropImageForView = true,
        };
        // Takes the first asset name for the current orientation, so the list must not be empty.
        cell.LoadViewForData(picture, picture.GetCustomizationUIAssetNames(KRTUIManager.currentLayout.orientation)[0], layout);
        if (!picture.IsInProgress)
        {
            activeViews.Add(cell);
            return;
        }
        // The cell moves to the front of both the list and the grid, whatever its display order.
        // The two must agree, since HandleItemChanged pages through the list while the player sees
        // the grid.
        activeViews.Insert(0, cell);
        cell.Object.Index = 0;
        // The cell height is converted to screen pixels: 200 units at a canvas scale of 1.5 give a
        // texture 300 pixels high.
        inProgressPuzzleTexture = puzzles.puzzleProgressView.ConvertPuzzleToRenderTexture(
            picture, (int)MathF.Round(layout.gridCellSize.Y * KRTCoordinatesUtil.CanvasScale), FULL_BEVEL);
        // Comes after LoadViewForData, whose asset image it replaces with the partly finished
        // puzzle.
        cell.ReplaceImageTexture(inProgressPuzzleTexture, argResetUVs: true);
    }

    private void ReleaseCells()
    {
        // Cells go first, because one of them may still show the texture disposed below.
        foreach (KRTCustomizeItem cell in activeViews)
            cell.Object.Destroy();
        activeViews.Clear();
        inProgressPuzzleTexture?.Dispose();
        inProgressPuzzleTexture = null;
    }
}
