using KRT.Core;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// A picture that comes together piece by piece: the first win of a day brings two, and a finished picture becomes a background. Nobody
/// asks it for anything unless the game manager's <see cref="KRTGameManagerBase.PuzzleFeaturesEnabled"/> is on; who switches that on also
/// adds this manager to the first update, to loading and to saving.
/// </summary>
public partial class KRTPuzzleManager : KRTSingletonManagerBehaviour<KRTPuzzleManager>, KRTINotificationProvider
{
    private const string NUM_PIECES = "numPiecesEarned", NUM_PUZZLES = "numPuzzlesCompleted", NOTIFICATIONS = "puzzlePieceNotificationsEnabled",
        VISUALS = "puzzlePieceVisualsEnabled", SEEN_FIRST_PIECE = "hasSeenFirstPieceEarnedExplanation",
        SEEN_END = "hasSeenEndOfPuzzleContentPopup", IN_PROGRESS = "hasPuzzleInProgress", PROGRESS_PREFIX = "currPuzzleProgress",
        LAST_PIECE = "lastPieceAwardedDateTime";

    private KRTPuzzleProgressView? _puzzleProgressView;

    /// <summary>In the order of play; at least one.</summary>
    public IReadOnlyList<KRTPuzzleDescriptor> puzzleDescriptors { get; private set; } = [];

    /// <summary>Draws the puzzle; made when it is first wanted.</summary>
    public KRTPuzzleProgressView puzzleProgressView => _puzzleProgressView = _puzzleProgressView.Live() ??
        Content.Load<Template>("screens/puzzle-progress")!.Create<KRTPuzzleProgressView>(KRTUIManager.instance.uiRoot.Object);

    /// <summary>The puzzle in progress; none when all are finished.</summary>
    public KRTPuzzleProgress? currPuzzleProgress { get; private set; }

    /// <summary>Whether wins show what they brought.</summary>
    public virtual bool ShouldShowPuzzlePieceVisuals => puzzlePieceVisualsEnabled;

    public bool HasIncompletePuzzles => numPuzzlesCompleted < GetNumPuzzles();

    public virtual KRTPuzzleProgress CreatePuzzleProgress() => new();

    public int GetNumPuzzles() => puzzleDescriptors.Count;

    public int GetNumPuzzlesCompleted() => numPuzzlesCompleted;

    public int GetNumPiecesEarned() => numPiecesEarned;

    /// <summary>The first puzzle when there is none of this number.</summary>
    public KRTPuzzleDescriptor GetPuzzleDescriptorFromPuzzleId(int id) =>
        puzzleDescriptors.FirstOrDefault(puzzle => puzzle.uniqueId == id) ?? puzzleDescriptors[0];

    /// <summary>By the background that it unlocks; the first puzzle when none does.</summary>
    public KRTPuzzleDescriptor GetPuzzleDescriptorFromResourceId(int id) =>
        puzzleDescriptors.FirstOrDefault(puzzle => puzzle.imageCustomizationId == id) ?? puzzleDescriptors[0];

    /// <summary>The background of the puzzle in progress, or -1.</summary>
    public int GetCustomizationIDForInProgressPuzzle() => currPuzzleProgress?.puzzleDescriptor.imageCustomizationId ?? -1;

    /// <summary>The background of the puzzle after it, or -1.</summary>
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
        // Its shape may have become smaller since it was saved.
        if (currPuzzleProgress?.IsCompleted() == true)
            FinishPuzzleInProgress();
        else if (currPuzzleProgress is null && numPuzzlesCompleted == 0)
            SetupFirstPuzzleInProgress();
        else if (currPuzzleProgress is null && HasIncompletePuzzles)
            SetupNextPuzzleInProgress();
        DisableLockedPuzzleBackgrounds();
        KRTNotificationManager.instance?.RegisterNotificationProvider(this);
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
        // There may be new puzzles since.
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
