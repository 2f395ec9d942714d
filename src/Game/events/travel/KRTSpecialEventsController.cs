using KRT.UI;

namespace KRT.SpecialEvents;

/// <summary>The box of a journey: on its way, coming up, or at its end.</summary>
public class KRTSpecialEventsController : KRTMultiLayoutUI<KRTSpecialEventsElements>
{
    public enum SpecialEventsPopUpType { ComingSoon, NewEvent, ActiveEvent, Souvenir, NextEvent, NextEventInfo }

    public KRTBackgroundDimmer bgDim = null!;
    public KRTMessageBoxButtonStyleData buttonStyleData = null!;
}
