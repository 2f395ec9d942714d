namespace Felt;

public enum Axis { X, Y }

/// <summary>
/// The measure of an element: the sizes that it requests along one axis. Surplus space goes to flexible elements, by their weight.
/// </summary>
public readonly record struct Measure(float Minimum, float Preferred, float Flexible = 0);
