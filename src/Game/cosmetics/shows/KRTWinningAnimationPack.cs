namespace KRT.Common;

/// <summary>Shows that are collected together.</summary>
public sealed record KRTWinningAnimationPack(string packName, IReadOnlyList<KRTWinningAnimationObject> winningAnimations);
