using KRT.Core;

namespace KRT.Common;

/// <summary>A picture that comes together piece by piece.</summary>
public abstract class KRTPuzzleManager : KRTSingletonManagerBehaviour<KRTPuzzleManager>
{
    public bool ShouldShowPuzzlePieceVisuals { get; protected set; }

    public virtual bool HasIncompletePuzzles => false;

    /// <summary>The picture in progress; null when all are complete.</summary>
    public virtual KRTPuzzleProgress? currPuzzleProgress => null;

    /// <summary>Whether a piece can be won on the day the game was installed.</summary>
    public virtual bool ShouldAwardPuzzleDayOne => true;

    public virtual bool CanAwardNewPieceNow() => false;

    public abstract KRTPuzzleUpdateResult AwardNewPieceIfPossible();

    public virtual void AddPuzzleDealParameters(Dictionary<string, string> parameters, KRTGameWonResult? result) { }

    public abstract bool AttemptToShowFirstPieceEarnedExplanationPopup();

    public abstract bool AttemptToShowEndOfContentPrompt();
}
