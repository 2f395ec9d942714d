namespace KRT.Common;

/// <summary>A picture that stands for the player.</summary>
public class KRTAvatarDefinition : KRTResourceDefinition;
