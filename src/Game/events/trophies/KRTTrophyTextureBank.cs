namespace KRT.UI;

/// <summary>Like <see cref="KRTTrophyImageBank"/>, but for textures.</summary>
public class KRTTrophyTextureBank : KRTTypedHotSwapTextureBank<TrophyImages>;
