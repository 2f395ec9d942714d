using KRT.UI.TrophyRoom;

namespace KRT.UI;

/// <summary>The marks of an element that is selected and of one that is not.</summary>
public class KRTSelectedImageBank : KRTTypedHotSwapImageBank<SelectedImages>;
