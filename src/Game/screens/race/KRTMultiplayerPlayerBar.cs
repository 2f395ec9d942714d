namespace KRT.UI;

/// <summary>One player's half of the race's bar.</summary>
public class KRTMultiplayerPlayerBar : Component
{
    public const string MULTIPLAYER_SCORE_FORMAT = "{0}";

    public Label? nameLabelEditor;
    public Image? nameLabelTexture;
    public Label scoreLabel = null!;
    public KRTHorizontalFill fill = null!;
    public Image fillImage = null!;
    public Image playerAvatar = null!;
    public Emitter? barParticles;

    /// <summary>The leader's golden rim.</summary>
    public Graphic? leadRim;
}
