/*
 * Presents one puzzle in one layout, with texts and buttons that depend on its state, and turns
 * drags and clicks into actions. ConfigureWithResourceDefinition stores the puzzle and
 * PrepareToDisplay fills the layout, rendering the image only when no texture is held. The texture
 * belongs to this layout, and CleanupResources must release it when the puzzle changes or the view
 * closes. Init must run before the controls respond.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the puzzle detail view.</summary>
public class KRTPuzzleDetailElements : KRTMultiLayoutElementBase
{
    private const float COMPLETE_BEVEL_FADE_AMOUNT = 0, NORMAL_DENSITY = 160;

    private KRTResourceDefinition? puzzleResourceDefinition;
    private Texture? puzzleTexture;
    /// <summary>
    /// Set by the first switch of a drag and cleared when the drag ends, so that one long drag
    /// changes the puzzle only once.
    /// </summary>
    private bool changedPuzzleOnDrag;

    public KRTTextButton backButtonNormal = null!;
    public KRTTextButton backButtonAlternate = null!;
    public KRTTextButton playButton = null!;
    public KRTTextButton previewButton = null!;
    public Image puzzleImage = null!;
    public Label viewTitleText = null!;
    public Label puzzleTitleText = null!;
    public Label puzzleMainText = null!;

    /// <summary>The row with the notifications toggle.</summary>
    public SceneObject puzzleNotificationContainer = null!;

    public Toggle puzzleNotificationToggle = null!;

    /// <summary>The region in which a horizontal drag switches the puzzle.</summary>
    public PointerListener changePuzzleDraggableRegion = null!;

    // In pixels at 160 dpi: the threshold for a single movement, and for the whole drag.
    public float changePuzzleDragThreshold = 40;
    public float changePuzzleDragDistance = 75;

    public Action? previewSetAction { get; set; }

    /// <summary>Called with the puzzle shown, and true for the next puzzle or false for the previous one.</summary>
    public Action<KRTResourceDefinition, bool>? changePageAction { get; set; }

    private static KRTPuzzleManager puzzles => KRTPuzzleManager.instance;

    public void Init()
    {
        // Handlers are added, not replaced, so Init is meant to run once for each layout.
        changePuzzleDraggableRegion.Dragged.Add(OnDrag);
        changePuzzleDraggableRegion.DragEnded.Add(_ => changedPuzzleOnDrag = false);
        playButton.Clicked.Add(Play);
        previewButton.Clicked.Add(Preview);
        puzzleNotificationToggle.Changed.Add(puzzles.SetPuzzlePieceNotificationsEnabled);
    }

    public void ConfigureWithResourceDefinition(KRTResourceDefinition argPicture)
    {
        if (puzzleResourceDefinition == argPicture)
            return;
        puzzleResourceDefinition = argPicture;
        // PrepareToDisplay renders only when the texture is null, so without this step the
        // previous puzzle's image would stay.
        CleanupResources();
        PrepareToDisplay();
    }

    /// <summary>Fills this layout if it is active. Other layouts are filled when they become active.</summary>
    public void PrepareToDisplay()
    {
        if (puzzleResourceDefinition is not { } picture || !Object.ActiveInTree)
            return;
        // The texture size below comes from the height of the image, which has to be laid out
        // first.
        Layout.Update();
        if (puzzleTexture is null)
        {
            puzzleTexture = puzzles.puzzleProgressView.ConvertPuzzleToRenderTexture(
                picture, (int)MathF.Round(puzzleImage.Rect.Height * KRTCoordinatesUtil.CanvasScale), COMPLETE_BEVEL_FADE_AMOUNT);
            puzzleImage.Sprite = puzzleTexture;
        }
        // A puzzle in progress with a piece to win gets the play button and the normal back
        // button. In progress without one, it gets the notification row and the alternate back
        // button. A completed puzzle gets the preview button and the normal back button.
        bool isInProgress = picture.IsInProgress, canWinPiece = puzzles.CanAwardNewPieceNow();
        if (isInProgress && puzzles.currPuzzleProgress is { } progress)
        {
            viewTitleText.Text = KRTLocalization.Get(LocKey.KRT.PUZZLE_IN_PROGRESS);
            puzzleTitleText.Text = KRTLocalization.Get(
                LocKey.KRT.PUZZLE_NUM_PIECES_EARNED, progress.GetNumPiecesCompleted(), progress.puzzleShape.numPieces);
            puzzleMainText.Text = KRTLocalization.Get(
                canWinPiece ? LocKey.KRT.PUZZLE_AVAILABLE_MESSAGE : LocKey.KRT.PUZZLE_UNAVAILABLE_MESSAGE);
            RefreshNotificationToggle();
        }
        else
        {
            viewTitleText.Text = KRTLocalization.Get(LocKey.KRT.PUZZLE_COMPLETED);
            puzzleTitleText.Text = puzzles.GetPuzzleDescriptorFromResourceId(picture.UniqueId).puzzleDescription.Get();
            puzzleMainText.Text = KRTLocalization.Get(LocKey.KRT.PUZZLE_SET_AS_BACKGROUND_PROMPT);
        }
        puzzleNotificationContainer.Active = isInProgress && !canWinPiece;
        backButtonNormal.Object.Active = !isInProgress || canWinPiece;
        backButtonAlternate.Object.Active = isInProgress && !canWinPiece;
        playButton.Object.Active = isInProgress && canWinPiece;
        previewButton.Object.Active = !isInProgress;
    }

    /// <summary>
    /// Set silently because a Changed event would pass the stored state back to the manager as if
    /// the player had chosen it.
    /// </summary>
    public void RefreshNotificationToggle() => puzzleNotificationToggle.SetSilently(puzzles.puzzlePieceNotificationsEnabled);

    public void CleanupResources()
    {
        // The image may already be gone during teardown. If it is live, it lets go of the texture
        // before the texture is disposed.
        if (puzzleImage.Live() is { } image)
            image.Sprite = null;
        puzzleTexture?.Dispose();
        puzzleTexture = null;
    }

    private void OnDrag(PointerEvent drag)
    {
        // Thresholds scale with the screen: at 320 dpi the density is 2, so a single movement
        // needs at least 80 pixels, or the whole drag more than 150. A movement that is more
        // vertical than horizontal is ignored.
        float density = KRTUtil.GetScreenDPI() / NORMAL_DENSITY, way = MathF.Abs(drag.Moved.X);
        if (changedPuzzleOnDrag || puzzleResourceDefinition is not { } picture || way < MathF.Abs(drag.Moved.Y) ||
            (way < changePuzzleDragThreshold * density &&
            MathF.Abs(drag.Position.X - drag.PressedAt.X) <= changePuzzleDragDistance * density))
            return;
        changedPuzzleOnDrag = true;
        // Moving left leads to the next puzzle. The direction is that of the latest movement, not
        // of the whole drag.
        changePageAction?.Invoke(picture, drag.Moved.X <= 0);
    }

    private static void Play()
    {
        KRTUIManager ui = KRTUIManager.instance;
        KRTGameLogic? logic = KRTGameLogic.instance;
        // This has to be asked before all views are dismissed, as the results view is one of them.
        if (ui.IsResultsUIShowing())
            logic?.OnEndGameFlowFinished();
        ui.DismissAllViewsImmediately();
        // A game still in progress is simply uncovered; a new one is dealt only if none is
        // running.
        if (logic is { IsGameInProgress: false })
            logic.DealNewRandomGame();
    }

    private void Preview()
    {
        KRTGameLogic? logic = KRTGameLogic.instance;
        // The current card face and back are passed along, but only the background is made
        // visible. The lambda reads previewSetAction when it is called, so a later assignment
        // still counts.
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.Background, puzzleResourceDefinition as KRTBackgroundDefinition,
            logic?.CurrentCardFace, logic?.CurrentCardBack, () => previewSetAction?.Invoke())
            ?.SetPreviewElementsVisibility(argBackground: true, argCardFaces: false, argCardBack: false);
    }
}
