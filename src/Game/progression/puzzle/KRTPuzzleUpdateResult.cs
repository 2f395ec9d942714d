namespace KRT.Common;

/// <summary>The puzzle pieces that a win earned.</summary>
public sealed class KRTPuzzleUpdateResult
{
    public bool pieceAdded { get; set; }

    /// <summary>The index of the piece, or of the last one if several completed the puzzle at once.</summary>
    public int pieceAddedIndex { get; set; }

    /// <summary>Whether a second piece was added too.</summary>
    public bool bonusPieceAdded { get; set; }

    public int bonusPieceIndex { get; set; }

    /// <summary>The puzzle that received the pieces, even if they completed it and the next one has started.</summary>
    public KRTPuzzleProgress? puzzleProgress { get; set; }
}
