namespace KRT.UI;

/// <summary>Chooses the face that others see in a race.</summary>
public class KRTAvatarSelectorController : KRTMultiLayoutUI<KRTAvatarSelectorElements>
{
    public KRTBackgroundDimmer _dimmer = null!;
}
