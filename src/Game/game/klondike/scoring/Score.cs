using KRT.Common;

namespace Wendrel;

/// <summary>The score of one game. Each scoring option overrides what earns and costs points.</summary>
public class Score : KRTISaveable
{
    private const string VALUE_KEY = "ScoreValue";

    public virtual int value { get; protected set; }

    public virtual void AdjustScoreForMove(KRTCardStack.StackType from, KRTCardStack.StackType to, bool isUndo) { }

    public virtual void AdjustScoreForFlippedTableauCard(bool isUndo) { }

    /// <summary>Scores a recycle of the waste. The count already includes this recycle, also when it is being undone.</summary>
    public virtual void AdjustScoreForStockpileCycle(DrawOption drawOption, int timesThroughDeck, bool isUndo) { }

    public virtual void AdjustScoreForUndo() { }

    public virtual void AdjustScoreForGameWon() { }

    public virtual void ClampScore() => value = Math.Max(value, 0);

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals timeVals) { }

    public void AdjustScore(int adjustment, bool isUndo)
    {
        value += isUndo ? -adjustment : adjustment;
        ClampScore();
    }

    public void ForceValue(int value) => this.value = value;

    public virtual void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(VALUE_KEY, value);

    public virtual void LoadMyData(KRTIStorageReader reader) => value = reader.GetInt(VALUE_KEY, value);

    protected static int PointsForFoundation(KRTCardStack.StackType from, KRTCardStack.StackType to, int arriving, int leaving)
    {
        bool leaves = from == KRTCardStack.StackType.FOUNDATION, arrives = to == KRTCardStack.StackType.FOUNDATION;
        return leaves == arrives ? 0 : arrives ? arriving : leaving;
    }
}
