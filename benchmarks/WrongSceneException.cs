namespace Wendrel.Benchmarks;

/// <summary>The game does not show what was to be measured, so a figure would lie.</summary>
internal sealed class WrongSceneException(string message) : Exception(message)
{
    public static void Require(bool condition, string expected)
    {
        if (!condition)
            throw new WrongSceneException($"expected {expected}.");
    }
}
