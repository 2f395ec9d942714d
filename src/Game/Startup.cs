namespace Wendrel;

/// <summary>Where the game begins once the engine runs.</summary>
public static class Startup
{
    /// <summary>Builds the first scene.</summary>
    public static void Begin() { }
}
