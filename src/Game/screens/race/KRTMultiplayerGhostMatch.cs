using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>A recorded game that others race against. Its fields are the members of the stored form, in this order.</summary>
public class KRTMultiplayerGhostMatch
{
    private List<KRTMoveData>? _moves;

    /// <summary>Also chooses the opponent's avatar.</summary>
    public int matchId;

    /// <summary>Stretches the waits between moves.</summary>
    public float timeScale = 1;

    /// <summary>"3" for a game that draws three.</summary>
    public string gameOptions = "";

    public string opponentDisplayName = "";
    public string deckString = "";
    public float playTime;
    public string source = "";
    public string platform = "";
    public List<KRTMiniMoveData> opponentMiniMoves = [];

    /// <summary>How the race against it ended.</summary>
    [JsonIgnore]
    public KRTMultiplayerPlayerState matchResult { get; set; }

    [JsonIgnore]
    public IReadOnlyList<KRTMoveData> opponentMoves => _moves ??= KRTMoveData.FromMiniMoveData(opponentMiniMoves) ?? [];
}
