namespace KRT.Common;

/// <summary>A reward: a design that is offered only once the player has unlocked it.</summary>
public abstract class KRTVisualCustomizationReward
{
    /// <summary>The key that identifies the reward in saves. It must not contain ',' or '='.</summary>
    public string rewardKey { get; set; } = "";

    /// <summary>Makes the design available in the picker, or removes it.</summary>
    public abstract void SetRewardStatus(bool unlocked);
}
