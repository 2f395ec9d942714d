/*
 * Holds one recorded game as plain mutable fields without logic; KRTMultiplayerManager hands out
 * lists of it, and a KRTMultiplayerGhostMatchReplayer takes them in InitializeReplayer.
 */
namespace KRT.Common;

/// <summary>A recorded game that others race against.</summary>
public class KRTMultiplayerGhostMatch
{
    public int matchId;
    public string gameOptions = "";
    public string opponentDisplayName = "";
    public string deckString = "";
    public float playTime;
    public string source = "";
    public string platform = "";
    public List<KRTMiniMoveData> opponentMiniMoves = [];
    public float timeScale = 1;
}
