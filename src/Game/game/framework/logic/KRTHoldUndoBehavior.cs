namespace KRT.Common;

/// <summary>How undo repeats while its control is held, and how players learn of it.</summary>
public sealed class KRTHoldUndoBehavior
{
    /// <summary>From the seconds held to the seconds until the next undo.</summary>
    public Curve delayUntilNextTrigger = Curve.Parse("0:0.5 1:0.3 3:0.1");

    /// <summary>So many single undos in a row go by before the advice.</summary>
    public int individualUndoThreshold = 3;

    public int numPromptsToUser = 3;

    /// <summary>A click this soon after a held repeat does not count.</summary>
    public float timeInSecUntilNextUndoClick = 0.2f;

    public float GetTimeUntilNextTrigger(float secondsHeld) => delayUntilNextTrigger.At(secondsHeld);
}
