using KRT.UI.TrophyRoom;

namespace KRT.UI;

/// <summary>The image bank for an element's selected and unselected states.</summary>
public class KRTSelectedImageBank : KRTTypedHotSwapImageBank<SelectedImages>;
