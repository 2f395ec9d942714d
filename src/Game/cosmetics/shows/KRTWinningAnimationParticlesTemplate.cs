using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>Effects that play together: a JSON list in "content/shows".</summary>
public sealed class KRTWinningAnimationParticlesTemplate
{
    private static readonly JsonSerializerOptions s_format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <param name="Effect">A file in "content/effects". Its unit is the screen's shorter side, and a little more on a tall screen.</param>
    /// <param name="Time">When it begins, in seconds.</param>
    /// <param name="X">Where, from 0 at the left to 1.</param>
    /// <param name="Y">From 0 at the bottom to 1.</param>
    public sealed record Part(string Effect, float Time, float X, float Y);

    private KRTWinningAnimationParticlesTemplate(IEnumerable<Part> parts) => Parts = [.. parts.OrderBy(static part => part.Time)];

    /// <summary>In the order in which they begin.</summary>
    public IReadOnlyList<Part> Parts { get; }

    public static KRTWinningAnimationParticlesTemplate Parse(string json) => new(JsonSerializer.Deserialize<Part[]>(json, s_format) ?? []);
}
