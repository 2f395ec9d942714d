namespace KRT.UI;

/// <summary>The menu that starts the next deal.</summary>
public class KRTPlayMenuController : KRTMultiLayoutUI<KRTPlayMenuElements>
{
    public KRTBackgroundDimmer _dimmer = null!;
}
