namespace KRT.Common;

/// <summary>
/// The random generator of every shuffle. Players identify and share a deal by its seed, so the sequence must never change.
/// </summary>
public sealed class KRTCardShuffleRandomGenerator(int seed)
{
    private int randomSeed = seed;

    /// <summary>The next number, from 0 to 32767.</summary>
    public int GetNext()
    {
        randomSeed = unchecked(randomSeed * 214013 + 2531011);
        return (randomSeed >> 16) & 32767;
    }
}
