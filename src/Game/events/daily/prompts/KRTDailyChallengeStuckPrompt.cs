namespace KRT.Common;

/// <summary>Offers to show how the day's deal is won.</summary>
public abstract class KRTDailyChallengeStuckPrompt
{
    public enum Trigger { Replay = 1, Hint = 2, HintOverride = 3, Debug = 4, LostDealOnOstrel = 10000 }

    public abstract bool AttemptToShow(Trigger trigger);
}
