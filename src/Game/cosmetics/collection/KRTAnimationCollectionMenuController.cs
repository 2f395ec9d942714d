namespace KRT.UI;

/// <summary>All winning shows, by pack; a click plays one.</summary>
public class KRTAnimationCollectionMenuController : KRTMultiLayoutUI<KRTAnimationCollectionMenuElements>
{
    public const string SETTINGS_MENU_ENTRY_ID = "WINNING_ANIMATION_COLLECTION";
    public const float PREVIEW_TRANSITION_DURATION = 0.2f;

    public KRTBackgroundDimmer _dimmer = null!;

    /// <summary>Faded while a show plays.</summary>
    public CanvasGroup dimmerCanvasGroup = null!;
}
