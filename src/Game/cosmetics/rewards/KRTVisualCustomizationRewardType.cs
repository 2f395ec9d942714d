namespace KRT.Common;

/// <summary>The types of design that a reward can unlock. Saves hold the numeric values.</summary>
public enum KRTVisualCustomizationRewardType
{
    None = -1,
    CardBack = 0,
    Background = 1,
    CardFace = 2,
}
