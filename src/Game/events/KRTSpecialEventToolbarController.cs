using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>The button that opens the map of a travel event.</summary>
public class KRTSpecialEventToolbarController
{
    public virtual void HandleUpdatePlayfieldButtonAppearance(KRTSpecialEventData data) { }
}
