namespace KRT.UI;

/// <summary>Both players' scores while a race is on.</summary>
public class KRTMultiplayerBarController : KRTMultiLayoutUI<KRTMultiplayerBarElements>
{
    public const float TOGGLE_ANIMATION_DURATION = 0.25f, TOGGLE_ANIMATION_DELAY = 0;
}
