namespace Wendrel.Benchmarks;

/// <summary>Thrown when the game does not show the scene to be measured, so that a measurement would be misleading.</summary>
internal sealed class WrongSceneException(string message) : Exception(message)
{
    public static void Require(bool condition, string expected)
    {
        if (!condition)
            throw new WrongSceneException($"expected {expected}.");
    }
}
