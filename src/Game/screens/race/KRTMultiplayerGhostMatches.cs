using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>The games of one opponent, raced one after another.</summary>
public sealed class KRTMultiplayerGhostMatches
{
    public List<KRTMultiplayerGhostMatch> matches = [];

    /// <summary>The next game to hand out.</summary>
    [JsonIgnore]
    public int matchIndex { get; private set; }

    [JsonIgnore]
    public bool HasMatchesLeft => matchIndex < matches.Count;

    /// <summary>Null when the text is no such set, or an empty one.</summary>
    public static KRTMultiplayerGhostMatches? Parse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            return JsonSerializer.Deserialize<KRTMultiplayerGhostMatches>(text, KRTPlainRecords.Options) is { matches.Count: > 0 } set ? set : null;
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
