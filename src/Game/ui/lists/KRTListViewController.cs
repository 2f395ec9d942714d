namespace KRT.UI;

/// <summary>A menu made of rows: settings, statistics and everything like them.</summary>
public partial class KRTListViewController : KRTMultiLayoutUI<KRTListViewElements>
{
    public const float TABLET_ALPHA_DURATION = 0.25f;

    public bool showHideAlphaTweensEnabledForTablet;
    public bool _onlyDimTablet = true;
    public KRTBackgroundDimmer _dimmer = null!;
}
