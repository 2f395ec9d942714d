using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>The list of all winning animations. Every animation in a pack is automatically in the random pool.</summary>
public sealed class KRTWinningAnimationsList(IReadOnlyList<KRTWinningAnimationPack> packs)
{
    private static readonly JsonSerializerOptions s_format = new()
    {
        Converters = { new JsonStringEnumConverter() },
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>The pool that the game chooses from.</summary>
    public IReadOnlyList<KRTWinningAnimationObject> winningAnimationObjects { get; } =
        [.. packs.SelectMany(static pack => pack.Animations)];

    /// <summary>The packs, in the order in which the player collects them.</summary>
    public IReadOnlyList<KRTWinningAnimationPack> winningAnimationPacks { get; } = packs;

    public static KRTWinningAnimationsList Parse(string json) =>
        new(JsonSerializer.Deserialize<KRTWinningAnimationPack[]>(json, s_format) ?? []);

    public KRTWinningAnimationObject[] GetWinningAnimationSupportedByGame(bool hasFoundations) =>
        [.. winningAnimationObjects.Where(animation => hasFoundations || !animation.requiresFoundationStack)];
}
