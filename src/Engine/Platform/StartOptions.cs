namespace Felt;

/// <summary>What was given on the command line.</summary>
public sealed record StartOptions
{
    /// <summary>A fixed size and density for the picture, scaled into the window: "1080x2340@420".</summary>
    public (int Width, int Height, float Density)? Screen { get; init; }

    public string? Data { get; init; }

    /// <summary>Moves the clock so that the program starts at this local time.</summary>
    public DateTime? Now { get; init; }

    public string Version { get; init; } = "1.0.0";

    public string? Link { get; init; }
}
