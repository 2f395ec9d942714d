namespace Felt;

/// <summary>What the OpenGL renderer needs of a window whose context is current.</summary>
public interface IGlWindow
{
    /// <summary>Size in pixels at this moment.</summary>
    int Width { get; }

    int Height { get; }

    /// <summary>The address of an OpenGL function, or 0.</summary>
    nint Function(string name);

    void Swap();
}
