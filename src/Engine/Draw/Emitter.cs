namespace Felt;

/// <summary>Particles.</summary>
public sealed class Emitter : Component;
