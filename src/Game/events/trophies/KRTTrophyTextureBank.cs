namespace KRT.UI;

/// <summary>As <see cref="KRTTrophyImageBank"/>, for what shows textures.</summary>
public class KRTTrophyTextureBank : KRTTypedHotSwapTextureBank<TrophyImages>;
