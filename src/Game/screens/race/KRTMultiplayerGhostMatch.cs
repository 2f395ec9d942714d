using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>
/// A ghost match: a recorded game that serves as the opponent in a multiplayer match. Its fields are the JSON members, in this order.
/// </summary>
public class KRTMultiplayerGhostMatch
{
    private List<KRTMoveData>? _moves;

    /// <summary>Also chooses the opponent's avatar.</summary>
    public int matchId;

    /// <summary>Multiplies the waits between moves.</summary>
    public float timeScale = 1;

    /// <summary>"3" for a draw-three game.</summary>
    public string gameOptions = "";

    public string opponentDisplayName = "";
    public string deckString = "";
    public float playTime;
    public string source = "";
    public string platform = "";
    public List<KRTMiniMoveData> opponentMiniMoves = [];

    /// <summary>The player's result in the match against this recording.</summary>
    [JsonIgnore]
    public KRTMultiplayerPlayerState matchResult { get; set; }

    [JsonIgnore]
    public IReadOnlyList<KRTMoveData> opponentMoves => _moves ??= KRTMoveData.FromMiniMoveData(opponentMiniMoves) ?? [];
}
