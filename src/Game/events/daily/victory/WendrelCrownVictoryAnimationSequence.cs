namespace Wendrel;

/// <summary>Empty: Klondike uses the framework's crown sequence unchanged.</summary>
public sealed class WendrelCrownVictoryAnimationSequence : Component;
