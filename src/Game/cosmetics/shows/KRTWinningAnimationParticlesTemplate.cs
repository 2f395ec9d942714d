using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>The particle effects of one winning animation, read from a JSON list in "content/shows".</summary>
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
    /// <param name="Time">The start time in seconds.</param>
    /// <param name="X">The horizontal position, from 0 (left) to 1 (right).</param>
    /// <param name="Y">The vertical position, from 0 (bottom) to 1 (top).</param>
    public sealed record Part(string Effect, float Time, float X, float Y);

    private KRTWinningAnimationParticlesTemplate(IEnumerable<Part> parts) => Parts = [.. parts.OrderBy(static part => part.Time)];

    /// <summary>Sorted by start time.</summary>
    public IReadOnlyList<Part> Parts { get; }

    public static KRTWinningAnimationParticlesTemplate Parse(string json) => new(JsonSerializer.Deserialize<Part[]>(json, s_format) ?? []);
}
