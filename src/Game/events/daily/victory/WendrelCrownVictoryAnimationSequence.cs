namespace Wendrel;

/// <summary>Klondike celebrates crowns as every game does.</summary>
public sealed class WendrelCrownVictoryAnimationSequence : Component;
