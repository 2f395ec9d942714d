using KRT.Core;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The manager of jigsaw puzzles: the first win of a day earns two pieces, and a completed puzzle unlocks its image as a background. It is
/// dormant unless <see cref="KRTGameManagerBase.PuzzleFeaturesEnabled"/> returns true. To enable it, also add this manager to the first
/// update, to loading and to saving.
/// </summary>
public partial class KRTPuzzleManager : KRTSingletonManagerBehaviour<KRTPuzzleManager>, KRTINotificationProvider
{
    private const string NUM_PIECES = "numPiecesEarned", NUM_PUZZLES = "numPuzzlesCompleted",
        NOTIFICATIONS = "puzzlePieceNotificationsEnabled", VISUALS = "puzzlePieceVisualsEnabled",
        SEEN_FIRST_PIECE = "hasSeenFirstPieceEarnedExplanation",
        SEEN_END = "hasSeenEndOfPuzzleContentPopup", IN_PROGRESS = "hasPuzzleInProgress", PROGRESS_PREFIX = "currPuzzleProgress",
        LAST_PIECE = "lastPieceAwardedDateTime";

    private KRTPuzzleProgressView? _puzzleProgressView;

    /// <summary>In the order of play. There must be at least one.</summary>
    public IReadOnlyList<KRTPuzzleDescriptor> puzzleDescriptors { get; private set; } = [];

    /// <summary>The view that draws the puzzle, created on first use.</summary>
    public KRTPuzzleProgressView puzzleProgressView => _puzzleProgressView = _puzzleProgressView.Live() ??
        Content.Load<Template>("screens/puzzle-progress")!.Create<KRTPuzzleProgressView>(KRTUIManager.instance.uiRoot.Object);

    /// <summary>The puzzle in progress; null when all are completed.</summary>
    public KRTPuzzleProgress? currPuzzleProgress { get; private set; }

    /// <summary>Whether the piece award animation is shown after a win.</summary>
    public virtual bool ShouldShowPuzzlePieceVisuals => puzzlePieceVisualsEnabled;

    public bool HasIncompletePuzzles => numPuzzlesCompleted < GetNumPuzzles();

    public virtual KRTPuzzleProgress CreatePuzzleProgress() => new();

    public int GetNumPuzzles() => puzzleDescriptors.Count;

    public int GetNumPuzzlesCompleted() => numPuzzlesCompleted;

    public int GetNumPiecesEarned() => numPiecesEarned;

    /// <summary>Falls back to the first puzzle for an unknown id.</summary>
    public KRTPuzzleDescriptor GetPuzzleDescriptorFromPuzzleId(int id) =>
        puzzleDescriptors.FirstOrDefault(puzzle => puzzle.uniqueId == id) ?? puzzleDescriptors[0];

    /// <summary>Finds a puzzle by the id of the background it unlocks. Falls back to the first puzzle.</summary>
    public KRTPuzzleDescriptor GetPuzzleDescriptorFromResourceId(int id) =>
        puzzleDescriptors.FirstOrDefault(puzzle => puzzle.imageCustomizationId == id) ?? puzzleDescriptors[0];

    /// <summary>The background id of the puzzle in progress, or -1.</summary>
    public int GetCustomizationIDForInProgressPuzzle() => currPuzzleProgress?.puzzleDescriptor.imageCustomizationId ?? -1;

    /// <summary>The background id of the puzzle after the one in progress, or -1.</summary>
    public int GetCustomizationIDForNextPuzzle() =>
        numPuzzlesCompleted + 1 < GetNumPuzzles() ? puzzleDescriptors[numPuzzlesCompleted + 1].imageCustomizationId : -1;

    public float GetCropSizeForInProgressPuzzle() => currPuzzleProgress?.puzzleDescriptor.cropSize ?? 1;

    public Vector2 GetCropCenterPositionForInProgressPuzzle() =>
        currPuzzleProgress?.puzzleDescriptor.cropCenterPosition ?? new Vector2(0.5f);

    protected override void OnCreate()
    {
        base.OnCreate();
        puzzleDescriptors = KRTPuzzleDescriptor.ParseAll(Content.Load<string>("puzzles/puzzles")!);
    }

    public override void DoFirstUpdate()
    {
        // The puzzle's shape may have fewer pieces than when it was saved.
        if (currPuzzleProgress?.IsCompleted() == true)
            FinishPuzzleInProgress();
        else if (currPuzzleProgress is null && numPuzzlesCompleted == 0)
            SetupFirstPuzzleInProgress();
        else if (currPuzzleProgress is null && HasIncompletePuzzles)
            SetupNextPuzzleInProgress();
        DisableLockedPuzzleBackgrounds();
        KRTNotificationManager.instance.RegisterNotificationProvider(this);
        reminders.VerifyNotificationsEligibility();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public void OnAppResume() => reminders.VerifyNotificationsEligibility();

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        numPiecesEarned = argReader.GetInt(NUM_PIECES, numPiecesEarned);
        numPuzzlesCompleted = argReader.GetInt(NUM_PUZZLES, numPuzzlesCompleted);
        reminders.isOn = argReader.GetBool(NOTIFICATIONS, defaultValue: false);
        puzzlePieceVisualsEnabled = argReader.GetBool(VISUALS, defaultValue: true);
        if (argReader.GetBool(IN_PROGRESS, defaultValue: false))
        {
            currPuzzleProgress = CreatePuzzleProgress();
            argReader.LoadMyDataWithPrefix(currPuzzleProgress, PROGRESS_PREFIX);
        }
        if (argReader.HasKey(LAST_PIECE))
            lastPieceAwardedDateTime = argReader.GetDateTime(LAST_PIECE, default);
        hasSeenFirstPieceEarnedExplanation = argReader.GetBool(SEEN_FIRST_PIECE, defaultValue: false);
        // New puzzles may have been added since the popup was shown.
        hasSeenEndOfContentPopup = argReader.GetBool(SEEN_END, defaultValue: false) && !HasIncompletePuzzles;
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(NUM_PIECES, numPiecesEarned);
        argWriter.SetInt(NUM_PUZZLES, numPuzzlesCompleted);
        argWriter.SetBool(NOTIFICATIONS, puzzlePieceNotificationsEnabled);
        argWriter.SetBool(VISUALS, puzzlePieceVisualsEnabled);
        argWriter.SetBool(SEEN_FIRST_PIECE, hasSeenFirstPieceEarnedExplanation);
        argWriter.SetBool(SEEN_END, hasSeenEndOfContentPopup);
        if (currPuzzleProgress is { } progress)
        {
            argWriter.SetBool(IN_PROGRESS, true);
            argWriter.SaveMyDataWithPrefix(progress, PROGRESS_PREFIX);
        }
        if (lastPieceAwardedDateTime is { } last)
            argWriter.SetDateTime(LAST_PIECE, last);
    }
}
