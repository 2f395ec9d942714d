namespace KRT.UI;

/// <summary>The bar of buttons at the bottom of the table.</summary>
public partial class KRTToolbarController : KRTMultiLayoutUI<KRTToolbarElements>
{
    public const float TOGGLE_ANIMATION_DURATION = 0.25f, TOGGLE_ANIMATION_DELAY = 0;

    // How far above the lower edge it stands.
    public float landscapeOffset;
    public float portraitOffset;
    public float tabletLandscapeOffset;
    public float tabletPortraitOffset;
    public float safeAreaDipOffset;
    public float androidSafeAreaBufferOffset = 20;

    /// <summary>Whether it also fades while it slides.</summary>
    public bool fadeInAndOut;
}
