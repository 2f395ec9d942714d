namespace Felt;

public enum Axis { X, Y }

/// <summary>What an element asks for along one axis. Surplus room goes to the flexible ones, by their weight.</summary>
public readonly record struct Measure(float Minimum, float Preferred, float Flexible = 0);
