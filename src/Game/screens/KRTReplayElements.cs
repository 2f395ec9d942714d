/*
 * Holds the toggles of one replay control layout and maps a replayer's speed to the button that
 * stands for it.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>The buttons of the replay controls.</summary>
public class KRTReplayElements : KRTMultiLayoutElementBase
{
    public enum ButtonType { Stop, Pause, Play, DoubleSpeed, TripleSpeed }

    public KRTToggle stopButton = null!;
    public KRTToggle pauseButton = null!;
    public KRTToggle playButton = null!;
    public KRTToggle doubleSpeedButton = null!;
    public KRTToggle tripleSpeedButton = null!;

    /// <summary>
    /// Speeds other than Double and Triple fall through to Play, so an unlisted value selects
    /// normal playback instead of throwing.
    /// </summary>
    public static ButtonType ReplaySpeedToButtonType(KRTDealReplayer.ReplaySpeed speed) => speed switch
    {
        KRTDealReplayer.ReplaySpeed.Double => ButtonType.DoubleSpeed,
        KRTDealReplayer.ReplaySpeed.Triple => ButtonType.TripleSpeed,
        _ => ButtonType.Play,
    };
}
