using KRT.Common;

namespace KRT.UI;

/// <summary>The buttons of the replay controls.</summary>
public class KRTReplayElements
{
    public enum ButtonType { Stop, Pause, Play, DoubleSpeed, TripleSpeed }

    public static ButtonType ReplaySpeedToButtonType(KRTDealReplayer.ReplaySpeed speed) => speed switch
    {
        KRTDealReplayer.ReplaySpeed.Double => ButtonType.DoubleSpeed,
        KRTDealReplayer.ReplaySpeed.Triple => ButtonType.TripleSpeed,
        _ => ButtonType.Play,
    };
}
