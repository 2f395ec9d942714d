using System.Globalization;
using System.Text.Json;

namespace KRT.Common;

/// <summary>A move in the compact form of multiplayer recordings and reports, with one-letter field names.</summary>
public sealed class KRTMiniMoveData
{
    internal const char UNDO = 't', NO_UNDO = 'f';

    /// <summary>The source stack's index.</summary>
    public int f;

    /// <summary>The target stack's index.</summary>
    public int o;

    /// <summary>The number of cards.</summary>
    public int c;

    public int t;

    /// <summary>'t' for an undo; serialized as a number.</summary>
    public char u = NO_UNDO;

    /// <summary>The timestamp, in seconds with two decimals.</summary>
    public string s = "";

    public KRTMiniMoveData() { }

    public KRTMiniMoveData(KRTMoveData move)
    {
        f = move.fromStackIdx;
        o = move.toStackIdx;
        c = move.numCards;
        t = move.type;
        u = move.isUndo ? UNDO : NO_UNDO;
        s = move.gameplayTimestamp.ToString("F2", CultureInfo.InvariantCulture);
    }

    internal float Timestamp => float.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : 0;

    public static string ConvertListToJson(IEnumerable<KRTMiniMoveData> moves) =>
        "[" + string.Join(",", moves.Select(move => JsonSerializer.Serialize(move, KRTPlainRecords.Options))) + "]";
}
