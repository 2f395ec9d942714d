namespace KRT.Common;

/// <summary>What a file with a list of moves holds.</summary>
public sealed class KRTMiniMoveList
{
    public List<KRTMiniMoveData> data = [];
}
