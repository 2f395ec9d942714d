namespace Felt;

/// <summary>A mask clips the drawing and hit testing of its descendants to its object's rectangle.</summary>
public sealed class Mask : Component { }
