namespace KRT.Common;

/// <summary>The kinds of designs that a reward can open. Saves hold the numbers.</summary>
public enum KRTVisualCustomizationRewardType
{
    None = -1,
    CardBack = 0,
    Background = 1,
    CardFace = 2,
}
