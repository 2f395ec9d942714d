using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>Shows that are collected together.</summary>
/// <param name="winningAnimations">In the order of the collection's grid; a place may be empty.</param>
public sealed record KRTWinningAnimationPack(string packName, IReadOnlyList<KRTWinningAnimationObject?> winningAnimations)
{
    /// <summary>Without the empty places.</summary>
    [JsonIgnore]
    public IEnumerable<KRTWinningAnimationObject> Shows => winningAnimations.OfType<KRTWinningAnimationObject>();
}
