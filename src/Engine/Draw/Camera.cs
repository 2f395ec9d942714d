namespace Felt;

/// <summary>Shows the part of the world on its layers.</summary>
public sealed class Camera : Component
{
    public int Layers { get; set; } = 1;
}
