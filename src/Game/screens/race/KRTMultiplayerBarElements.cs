namespace KRT.UI;

/// <summary>One layout of the race's bar.</summary>
public class KRTMultiplayerBarElements : KRTMultiLayoutElementBase
{
    public RectTransform barContainer = null!;
    public float offsetFromTopOfToolbar = 20;
    public RectTransform heightReference = null!;

    // Where the halves stand: the leader's a little higher.
    public int winningPlayerMeterYOffset = 30;
    public int losingPlayerMeterYOffset = -30;
    public float leadChangeAnimationDuration = 0.25f;

    public KRTMultiplayerPlayerBar leftPlayerBar = null!;
    public KRTMultiplayerPlayerBar rightPlayerBar = null!;
    public ClipPlayer? centerParticleAnim;
}
