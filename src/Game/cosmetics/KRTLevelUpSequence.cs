namespace KRT.Common;

/// <summary>A new level.</summary>
public class KRTLevelUpSequence(int newLevel) : KRTWinningSequenceStep
{
    public int newLevel { get; } = newLevel;
}
