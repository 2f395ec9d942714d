using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>The button that opens the map of a travel event.</summary>
public partial class KRTSpecialEventToolbarController : KRTMultiLayoutUI<KRTSpecialEventToolbarElements>
{
    public virtual void HandleUpdatePlayfieldButtonAppearance(KRTSpecialEventData data) { }
}
