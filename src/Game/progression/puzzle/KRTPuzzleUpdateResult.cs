namespace KRT.Common;

/// <summary>What a win did to the puzzle.</summary>
public sealed class KRTPuzzleUpdateResult
{
    public bool pieceAdded { get; set; }

    /// <summary>Of the last piece, when there were several.</summary>
    public int pieceAddedIndex { get; set; }

    /// <summary>A second piece came with it.</summary>
    public bool bonusPieceAdded { get; set; }

    public int bonusPieceIndex { get; set; }

    /// <summary>Where the pieces went: a finished puzzle, when they finished it.</summary>
    public KRTPuzzleProgress? puzzleProgress { get; set; }
}
