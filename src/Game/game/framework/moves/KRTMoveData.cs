using System.Globalization;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>
/// One move: a number of cards go from the top of one stack to another. Flipping a card face up is a move of its own, from a stack to
/// itself. Saved games store the fields by name.
/// </summary>
public sealed class KRTMoveData
{
    /// <summary>The timestamp of moves that were not played: hints and solutions.</summary>
    public const float NEVER_PLAYED = -1;

    public int fromStackIdx;
    public int toStackIdx;
    public int numCards;
    public int type = -1;
    public bool isUndo;
    public float gameplayTimestamp;

    public KRTMoveData() { }

    public KRTMoveData(int fromStackIdx, int toStackIdx, int numCards, float gameplayTimestamp, int type, bool isUndo)
    {
        this.fromStackIdx = fromStackIdx;
        this.toStackIdx = toStackIdx;
        this.numCards = numCards;
        this.gameplayTimestamp = gameplayTimestamp;
        this.type = type;
        this.isUndo = isUndo;
    }

    public KRTMoveData(KRTCardStack from, KRTCardStack to, int numCards, float gameplayTimestamp, int type, bool isUndo)
        : this(from.stackIndex, to.stackIndex, numCards, gameplayTimestamp, type, isUndo) { }

    public KRTMoveData(KRTMiniMoveData move) : this(move.f, move.o, move.c, move.Timestamp, move.t, move.u == KRTMiniMoveData.UNDO) { }

    [JsonIgnore]
    public KRTCardStack? fromStack => KRTGameLogic.instance.playfieldBase?.GetCardStackAtIndex(fromStackIdx);

    [JsonIgnore]
    public KRTCardStack? toStack => KRTGameLogic.instance.playfieldBase?.GetCardStackAtIndex(toStackIdx);

    public static List<KRTMiniMoveData>? ToMiniMoveData(IEnumerable<KRTMoveData>? moves) =>
        moves is null ? null : [.. moves.Select(move => new KRTMiniMoveData(move))];

    public static List<KRTMoveData>? FromMiniMoveData(IEnumerable<KRTMiniMoveData>? moves) =>
        moves is null ? null : [.. moves.Select(move => new KRTMoveData(move))];

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"[KRTMoveData: fromStackIdx={fromStackIdx}, toStackIdx={toStackIdx}, numCards={numCards}, type={type} " +
        $"timestamp={gameplayTimestamp} isUndo={isUndo}]");
}
