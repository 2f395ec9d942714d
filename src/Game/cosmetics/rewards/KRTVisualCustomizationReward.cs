namespace KRT.Common;

/// <summary>A design that is offered only once the player has earned it.</summary>
public abstract class KRTVisualCustomizationReward
{
    /// <summary>What saves know it by. It holds neither ',' nor '='.</summary>
    public string rewardKey { get; set; } = "";

    /// <summary>Offers the design, or takes it out of the choice.</summary>
    public abstract void SetRewardStatus(bool unlocked);
}
