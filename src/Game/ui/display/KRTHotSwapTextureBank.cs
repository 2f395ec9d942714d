/*
 * Closes the generic bank over Texture for the mesh renderer hot swappers.
 */
namespace KRT.UI;

public class KRTHotSwapTextureBank : KRTHotSwapBank<Texture>;
