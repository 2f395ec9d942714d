namespace KRT.Common;

/// <summary>The JSON root of a file with a list of moves.</summary>
public sealed class KRTMiniMoveList
{
    public List<KRTMiniMoveData> data = [];
}
