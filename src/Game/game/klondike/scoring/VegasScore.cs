using KRT.Common;

namespace Wendrel;

/// <summary>The Vegas score: the deck costs 52 and every card on a foundation earns 5. It can be negative.</summary>
public sealed class VegasScore : Score
{
    private const int INITIAL_SCORE = -52, POINTS_PER_MOVE_TO_FOUNDATION = 5;

    public VegasScore() : this(INITIAL_SCORE) { }

    /// <summary>Starts from the cumulative total of earlier games.</summary>
    public VegasScore(int initialValue) => ForceValue(initialValue);

    public void AdjustScoreForNewCumulativeGame() => value += INITIAL_SCORE;

    public override void AdjustScoreForMove(KRTCardStack.StackType from, KRTCardStack.StackType to, bool isUndo) =>
        AdjustScore(PointsForFoundation(from, to, POINTS_PER_MOVE_TO_FOUNDATION, -POINTS_PER_MOVE_TO_FOUNDATION), isUndo);

    public override void ClampScore() { }
}
