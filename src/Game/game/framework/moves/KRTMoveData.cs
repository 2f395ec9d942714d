using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>
/// One change of the table: so many of a pile's top cards go to another pile. A card turned face up is a record of its
/// own, from a pile to itself. The fields are stored by name in saved games.
/// </summary>
public sealed class KRTMoveData
{
    /// <summary>The time stamp of moves that nobody played: hints and solutions.</summary>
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
    public KRTCardStack? fromStack => KRTGameLogic.instance?.playfieldBase?.GetCardStackAtIndex(fromStackIdx);

    [JsonIgnore]
    public KRTCardStack? toStack => KRTGameLogic.instance?.playfieldBase?.GetCardStackAtIndex(toStackIdx);

    public static List<KRTMiniMoveData>? ToMiniMoveData(IEnumerable<KRTMoveData>? moves) =>
        moves is null ? null : [.. moves.Select(move => new KRTMiniMoveData(move))];

    public static List<KRTMoveData>? FromMiniMoveData(IEnumerable<KRTMiniMoveData>? moves) =>
        moves is null ? null : [.. moves.Select(move => new KRTMoveData(move))];

    public override string ToString() => FormattableString.Invariant(
        $"[KRTMoveData: fromStackIdx={fromStackIdx}, toStackIdx={toStackIdx}, numCards={numCards}, type={type} timestamp={gameplayTimestamp} isUndo={isUndo}]");
}
