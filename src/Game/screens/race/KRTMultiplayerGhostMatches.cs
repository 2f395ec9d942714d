using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>The ghost matches of one opponent, played one after another.</summary>
public sealed class KRTMultiplayerGhostMatches
{
    public List<KRTMultiplayerGhostMatch> matches = [];

    /// <summary>The index of the next match to dequeue.</summary>
    [JsonIgnore]
    public int matchIndex { get; private set; }

    [JsonIgnore]
    public bool HasMatchesLeft => matchIndex < matches.Count;

    /// <summary>Returns null when the text is invalid or holds no matches.</summary>
    public static KRTMultiplayerGhostMatches? Parse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            KRTMultiplayerGhostMatches? set = JsonSerializer.Deserialize<KRTMultiplayerGhostMatches>(text, KRTPlainRecords.Options);
            return set is { matches.Count: > 0 } ? set : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this, KRTPlainRecords.Options);

    public KRTMultiplayerGhostMatch? PeekMatch() => HasMatchesLeft ? matches[matchIndex] : null;

    public KRTMultiplayerGhostMatch? DequeueMatch() => HasMatchesLeft ? matches[matchIndex++] : null;
}
