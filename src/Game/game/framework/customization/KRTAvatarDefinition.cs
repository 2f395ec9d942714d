namespace KRT.Common;

/// <summary>An avatar: the image that represents the player.</summary>
public class KRTAvatarDefinition : KRTResourceDefinition;
