using System.Globalization;
using KRT.UI;

namespace KRT.Common;

// Awarding pieces, and unlocking the background of a completed puzzle.
public partial class KRTPuzzleManager
{
    /// <summary>The salt of the hash that proves a restore link was made for this game.</summary>
    public static string PUZZLE_RESTORE_MD5_SALT => KRTServiceSettings.current.restoreSalts.puzzles;

    private int numPiecesEarned;
    private DateTime? lastPieceAwardedDateTime;

    public int numPuzzlesCompleted { get; private set; }

    /// <summary>Whether a piece can be won on the day the game was installed.</summary>
    public bool canObtainPuzzleDayOne { get; set; } = true;

    /// <summary>The first puzzle starts with only this many pieces missing, so that a new player soon completes one.</summary>
    public int firstPuzzleStartNumPiecesLeft { get; set; } = 4;

    public bool ShouldAwardPuzzleDayOne => canObtainPuzzleDayOne;

    /// <summary>Pieces are awarded once a day.</summary>
    public bool CanAwardNewPieceNow() =>
        HasIncompletePuzzles && (canObtainPuzzleDayOne || KRTGameManagerBase.instance.freshInstallDateTime.Date != KRTDateTime.Today) &&
        lastPieceAwardedDateTime?.Date != KRTDateTime.Today;

    /// <summary>Awards the day's piece for a win, and a bonus piece unless the first one completes the puzzle.</summary>
    public KRTPuzzleUpdateResult AwardNewPieceIfPossible()
    {
        var result = new KRTPuzzleUpdateResult();
        if (!CanAwardNewPieceNow() || currPuzzleProgress is not { } progress)
            return result;
        result.puzzleProgress = progress;
        result.pieceAddedIndex = AwardNewPiece();
        if (!progress.IsCompleted())
        {
            result.bonusPieceIndex = AwardNewPiece();
            result.bonusPieceAdded = true;
        }
        result.pieceAdded = true;
        return result;
    }

    /// <summary>
    /// All pieces are awarded through this method. A puzzle's last piece unlocks its background and starts the next puzzle.
    /// </summary>
    public int AwardNewPiece()
    {
        if (currPuzzleProgress is not { } progress)
            return 0;
        int piece = progress.AwardNewPiece();
        lastPieceAwardedDateTime = KRTDateTime.Now;
        numPiecesEarned++;
        if (progress.IsCompleted())
            FinishPuzzleInProgress();
        return piece;
    }

    public virtual void AwardInitialPuzzlePieces()
    {
        if (numPuzzlesCompleted > 0 || currPuzzleProgress is not { } progress)
            return;
        for (int i = progress.puzzleShape.numPieces - firstPuzzleStartNumPiecesLeft; i > 0; i--)
            AwardNewPiece();
    }

    /// <summary>Restores completed puzzles from a restore link. Today's piece can still be won.</summary>
    public void AttemptPuzzleRestoreFromUrl(string countText, string hash)
    {
        if (hash != KRTUtil.CalcMD5(countText + PUZZLE_RESTORE_MD5_SALT))
        {
            KRTLogger.LogErrorFormat(
                "Puzzle restore hash code does not match. Puzzle restore puzzles = {0}, restore hash = {1}.", countText, hash);
            return;
        }
        int count = int.TryParse(countText, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : -1;
        if (count <= 0 || count > GetNumPuzzles())
        {
            KRTLogger.LogErrorFormat(
                "Skipping Puzzle Restore: Number of puzzles to restore is out of range. Restore puzzles = {0}.", countText);
            return;
        }
        if (numPuzzlesCompleted >= count)
            return;
        if (currPuzzleProgress is null)
        {
            KRTLogger.LogError("Skipping Puzzle Restore: There is no puzzles in progress.");
            return;
        }
        DateTime? last = lastPieceAwardedDateTime;
        while (numPuzzlesCompleted < count)
            AwardNewPiece();
        lastPieceAwardedDateTime = last;
    }

    /// <summary>Completes the puzzle in progress as a reward. Returns null if no puzzle has been started.</summary>
    public KRTPuzzleUpdateResult? AwardInProgressPuzzle(bool showPuzzleCompletionReward)
    {
        if (currPuzzleProgress is not { } progress || progress.IsCompleted() || progress.GetNumPiecesCompleted() == 0)
            return null;
        var result = new KRTPuzzleUpdateResult { puzzleProgress = progress, pieceAdded = true };
        while (!progress.IsCompleted())
            result.pieceAddedIndex = AwardNewPiece();
        if (showPuzzleCompletionReward)
        {
            KRTUIManager.instance.DismissAllViewsImmediately();
            puzzleProgressView.StartPuzzleAwardWithoutPieceAnimationSequence(result, OnRewardShown);
        }
        return result;
    }

    public void ShowPuzzleCompletionRewardFlowForResult(KRTPuzzleUpdateResult result)
    {
        KRTUIManager.instance.DismissAllViewsImmediately();
        puzzleProgressView.StartPieceAwardAnimationSequence(result, OnRewardShown);
    }

    private static void OnRewardShown()
    {
        if (!KRTGameLogic.instance.IsGameInProgress)
            KRTUIManager.instance.SetUIForAfterGame();
    }

    private void FinishPuzzleInProgress()
    {
        SetBackgroundActive(currPuzzleProgress!.puzzleDescriptor, active: true);
        numPuzzlesCompleted++;
        if (HasIncompletePuzzles)
        {
            SetupNextPuzzleInProgress();
            return;
        }
        currPuzzleProgress = null;
        if (puzzlePieceNotificationsEnabled)
            KRTNotificationManager.instance.RefreshLocalNotifications();
    }

    // The initial pieces do not count as earned, and today's piece can still be won.
    private void SetupFirstPuzzleInProgress()
    {
        SetupPuzzleInProgress(0);
        lastPieceAwardedDateTime = null;
        numPiecesEarned = 0;
    }

    private void SetupNextPuzzleInProgress() => SetupPuzzleInProgress(numPuzzlesCompleted);

    private void SetupPuzzleInProgress(int place)
    {
        currPuzzleProgress = CreatePuzzleProgress();
        currPuzzleProgress.InitWithPuzzleDescriptor(puzzleDescriptors[place], argSetAllPiecesCompleted: false);
        AwardInitialPuzzlePieces();
    }

    private void DisableLockedPuzzleBackgrounds()
    {
        for (int i = numPuzzlesCompleted; i < GetNumPuzzles(); i++)
        {
            if (!SetBackgroundActive(puzzleDescriptors[i], active: false))
            {
                KRTLogger.LogErrorFormat(
                    "Could not find background for puzzleDescriptors[{0}]'s customization id: {1}",
                    i, puzzleDescriptors[i].imageCustomizationId);
            }
        }
    }

    private static bool SetBackgroundActive(KRTPuzzleDescriptor puzzle, bool active)
    {
        if (KRTGameLogic.instance.playCustomizationOptions?.GetBackgroundForId(puzzle.imageCustomizationId) is not { } background)
            return false;
        background.IsActive = active;
        return true;
    }
}
