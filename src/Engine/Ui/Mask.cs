namespace Felt;

/// <summary>Cuts what lies below this object, drawing and clicks alike, to the object's rectangle.</summary>
public sealed class Mask : Component { }
