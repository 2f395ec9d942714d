namespace KRT.Common;

/// <summary>The settings of hold-to-undo: how undo repeats while its button is held, and when players are told about it.</summary>
public sealed class KRTHoldUndoBehavior
{
    /// <summary>Maps the seconds held to the seconds until the next undo.</summary>
    public Curve delayUntilNextTrigger = Curve.Parse("0:0.5 1:0.3 3:0.1");

    /// <summary>The prompt appears after more than this many single undos in a row.</summary>
    public int individualUndoThreshold = 3;

    public int numPromptsToUser = 3;

    /// <summary>A tap this soon after the end of a hold does not undo.</summary>
    public float timeInSecUntilNextUndoClick = 0.2f;

    public float GetTimeUntilNextTrigger(float secondsHeld) => delayUntilNextTrigger.At(secondsHeld);
}
