using KRT.Extensions;

namespace KRT.Common;

/// <summary>The progress of one puzzle: which of its pieces have been earned.</summary>
public class KRTPuzzleProgress : KRTISaveable
{
    private const string PUZZLE_DESCRIPTOR_ID_KEY = "puzzleDescriptorIdKey", COMPLETED_PIECE_LIST_KEY = "completedPieceListKey";
    private const int NUM_INNER_PIECES_TO_UNLOCK_FIRST = 2, NUM_INNER_PIECES_TO_LEAVE_FOR_LAST = 2;

    private readonly HashSet<int> completedPieceList = [];

    public KRTPuzzleDescriptor puzzleDescriptor { get; private set; } = null!;

    public virtual KRTPuzzleShape puzzleShape => puzzleDescriptor.puzzleShape;

    public int numPieces => puzzleShape.numPieces;

    public virtual void InitWithPuzzleDescriptor(KRTPuzzleDescriptor descriptor, bool argSetAllPiecesCompleted)
    {
        puzzleDescriptor = descriptor;
        completedPieceList.Clear();
        if (argSetAllPiecesCompleted)
            completedPieceList.UnionWith(Enumerable.Range(0, puzzleShape.numPieces));
    }

    /// <summary>
    /// Adds a random missing piece and returns its index. The first two are inner pieces, and two inner pieces are kept for last.
    /// </summary>
    public int AwardNewPiece()
    {
        List<int> missing = [.. Enumerable.Range(0, puzzleShape.numPieces).Where(piece => !completedPieceList.Contains(piece))];
        List<int> inner = missing.FindAll(piece => !puzzleShape.IsEdgePiece(piece)), edge = missing.FindAll(puzzleShape.IsEdgePiece);
        bool beginsInside = GetNumPiecesCompleted() < Math.Min(NUM_INNER_PIECES_TO_UNLOCK_FIRST, inner.Count);
        int piece = beginsInside || edge.Count == 0 ? inner.SelectRandom()
            : inner.Count <= NUM_INNER_PIECES_TO_LEAVE_FOR_LAST ? edge.SelectRandom()
            : missing.SelectRandom();
        completedPieceList.Add(piece);
        return piece;
    }

    public int GetNumPiecesCompleted() => completedPieceList.Count;

    public bool HasPiece(int piece) => completedPieceList.Contains(piece);

    public bool IsCompleted() => GetNumPiecesCompleted() >= puzzleShape.numPieces;

    public virtual void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(PUZZLE_DESCRIPTOR_ID_KEY, puzzleDescriptor.uniqueId);
        argWriter.SetString(COMPLETED_PIECE_LIST_KEY, KRTUtil.SerializeIntArrayToString(completedPieceList));
    }

    public virtual void LoadMyData(KRTIStorageReader argReader)
    {
        puzzleDescriptor = KRTPuzzleManager.instance.GetPuzzleDescriptorFromPuzzleId(argReader.GetInt(PUZZLE_DESCRIPTOR_ID_KEY, 0));
        completedPieceList.Clear();
        // Drops pieces that the shape no longer has, which would keep the puzzle from ever being completed or complete it too early.
        completedPieceList.UnionWith(KRTUtil.DeserializeStringToIntArray(argReader.GetString(COMPLETED_PIECE_LIST_KEY, ""))
            .Where(piece => piece >= 0 && piece < puzzleShape.numPieces));
    }
}
