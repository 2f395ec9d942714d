using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>A pack of winning animations that are collected together.</summary>
/// <param name="winningAnimations">In the order of the collection's grid; an empty slot is null.</param>
public sealed record KRTWinningAnimationPack(string packName, IReadOnlyList<KRTWinningAnimationObject?> winningAnimations)
{
    /// <summary>The pack's winning animations without the empty slots.</summary>
    [JsonIgnore]
    public IEnumerable<KRTWinningAnimationObject> Animations => winningAnimations.OfType<KRTWinningAnimationObject>();
}
